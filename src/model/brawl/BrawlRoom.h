// A room in which players gather for a brawl, as the server last described it. The client decides nothing about it.
#pragma once

#include <limits>

#include "model/brawl/BrawlBook.h"
#include "model/character/CharacterData.h"
#include "runtime/base/EventDispatcher.h"

struct BrawlPlayer {
    Ref<CharacterData> characterData;
    bool ready;
};

struct BrawlRules {
    static BrawlRules fromMessage(const Message& record);
    void toMessage(Message& request) const;

    bool isPublic = true;
    // The server applies these limits; the client neither shows nor sets them.
    int minStats = 0, maxStats = std::numeric_limits<int>::max();
};

// Sends Event::CHANGE each time it takes over a newer state.
class BrawlRoom : public EventDispatcher {
public:
    // std::nullopt for an empty slot.
    using Slot = std::optional<BrawlPlayer>;

    // Null for a record without slots, or one that names rows which the tables lack.
    static Ref<BrawlRoom> fromMessage(const Message& record);
    // The rooms of a search, without those that cannot be read.
    static std::vector<Ref<BrawlRoom>> listFromMessage(const Message& reply);

    // `tierRef` and `entry` are parts of `brawlRef`.
    BrawlRoom(const Message& record, const Ref<BrawlRef>& brawlRef, const BrawlTierRef& tierRef,
              const BrawlTierDifficultyRef& entry);

    const int index;
    const Ref<BrawlRef> brawlRef;
    const BrawlTierRef& tierRef;
    const Ref<BrawlDifficultyRef> difficultyRef;
    // The difficulty's position in the tier.
    const int difficultyID;

    // The leader's character id.
    int leader() const { return _leader; }
    const std::vector<Slot>& slots() const { return _slots; }
    const BrawlRules& rules() const { return _rules; }
    // Takes over leader, slots and rules, unless `newer` is another room.
    void checkChanges(const BrawlRoom& newer);

    // Null if that character is in no slot.
    const BrawlPlayer* getPlayer(int charID) const;
    // Whether everybody but the leader is ready.
    bool getReady() const;
    bool isFull() const;
    // The character id in each slot, 0 for an empty one.
    std::vector<int> getPlayerOrder() const;
    // The sum of all players' stats.
    double getTotalStats() const;

private:
    int _leader;
    std::vector<Slot> _slots;
    BrawlRules _rules;
};
