// The enchants or the mounts of a player: records that each have an id of their own, in a list within a message.
#pragma once

#include "localworld/game/Player.h"

namespace world {

class Collection {
public:
    Collection(Player& player, ServerConstants::ObjectKey place, ServerConstants::ObjectsKey list,
               ServerConstants::LongKey uid)
        : _player(player),
          _place(place),
          _list(list),
          _uid(uid) {}

    // Throws a Refusal if the player doesn't own it.
    Message get(std::int64_t uid) const;
    // Adds the record, or replaces the one with the same id.
    void put(const Message& record);
    void remove(std::int64_t uid);
    int size() const { return int(records().size()); }
    // An id that no other record has.
    std::int64_t newUid() const;

private:
    Messages records() const { return _player.get(_place).get(_list); }
    void write(Messages records) { _player.put(_place, Message(_player.get(_place)).put(_list, std::move(records))); }

    Player& _player;
    const ServerConstants::ObjectKey _place;
    const ServerConstants::ObjectsKey _list;
    const ServerConstants::LongKey _uid;
};

}  // namespace world
