// A group of players in one place: a town, a guild hall, a dungeon run. Rooms have their own messages, outside the
// request families.
#pragma once

#include <vector>

#include "localworld/game/Request.h"
#include "runtime/base/Object.h"

namespace world {

class Room : public Object {
public:
    explicit Room(const char* extension);

    int id() const { return _id; }
    const std::vector<Player*>& players() const { return _players; }

    // Moves the player here from his current room.
    void enter(Player& player);
    void leave(Player& player);
    virtual void onRequest(Player& player, const Message& message) = 0;
    // Answers a request that cannot be met. By default the answer has the request's own action.
    virtual void refuse(const Player& player, int action, const Refusal& refusal);
    // Called when a player's public values may have changed.
    virtual void onChanged(const Player&) {}

    template <class Action>
    void tell(Action action, const Message& values) {
        for (Player* player : _players)
            tell(*player, int(action), values);
    }
    void tell(const Player& player, int action, Message values) const;

protected:
    // Adds the room's ids to a message.
    Message& sign(Message& message) const;
    // What each message of the room carries; by default the same keys.
    virtual Message signature() const;
    virtual void onEntered(Player&) {}
    virtual void onLeft(Player&) {}

private:
    const char* const _extension;
    const int _id;
    std::vector<Player*> _players;
};

}  // namespace world
