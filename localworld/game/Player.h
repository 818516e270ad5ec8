// Somebody who plays, or one of the people that the world brings along. What the client has to know stands under its
// own keys, as the client will read it; whoever changes something changes it there.
#pragma once

#include <cstdint>
#include <set>
#include <string>

#include "localworld/game/Items.h"
#include "localworld/game/StateHolder.h"
#include "runtime/base/Object.h"

namespace world {

class Fight;
class Guild;
class Rules;
class Room;
class Session;

class Player : public StateHolder {
public:
    Player(int id, const Rules& rules);
    ~Player();

    int id() const { return get(ServerConstants::CHARACTER_ID); }
    const std::string& name() const { return get(ServerConstants::CHARACTER_NAME); }
    template <class T>
    Message::Result<T> get(MessageKey<T> key) const {
        return values.get(key);
    }
    template <class T>
    Player& put(MessageKey<T> key, std::type_identity_t<T> value) {
        values.put(key, std::move(value));
        return *this;
    }

    // What others see of a player.
    Message profile() const;

    // A line of chat, as everybody hears it.
    Message says(const std::string& text) const;

    // Currencies count as items. None of an item can be owned, too.
    int quantity(const Item& item) const;
    void give(const Items& items);
    // Refused if there are fewer.
    void take(const Items& items);
    void pay(int currency, int cost) { take({{currency, CURRENCY, cost}}); }

    // With how much experience a level begins.
    static std::int64_t experienceOf(int level);
    // What has been made of the stat points, and all of them back.
    Message stats() const;
    Message resetStats();

    // Counts a place on the zone map as visited once more.
    void completeNode(int zone, int node, int difficulty);

    // Energy, tickets and so on grow with time. Gives their values as of now.
    Message timers();

    void keep(Archive& archive);

    Message values;
    std::set<int> friends, requests, ignored, invitations;
    Guild* guild = nullptr;
    // What has been paid for with money.
    Messages payments;
    // One of the world's own people, who comes and goes without a client.
    bool resident = false, away = false;
    // While the player is here.
    Session* session = nullptr;
    std::int64_t lastSeen = 0;  // in milliseconds of the world's clock
    bool online() const { return session || (resident && !away); }
    Ref<Room> room;
    Ref<Fight> fight;

private:
    void change(const Item& item, std::int64_t by);
    void learn(std::int64_t experience);

    const Rules& _rules;
    std::int64_t _timersRead;
};

// What a new player begins with.
Message startRecord(int id);

// For whoever is only told who it was.
inline Message idOf(const Player& player) {
    return Message().put(ServerConstants::CHARACTER_ID, player.id());
}

}  // namespace world
