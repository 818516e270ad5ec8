// Runes in their slots. A slot remembers every rune that it has held.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

std::vector<int> memory(const Player& player, int slot) {
    for (const Message& other : player.get(RUNE_SLOTS_MEMORY))
        if (other.get(RUNE_SLOT_ID) == slot)
            return other.get(RUNE_SLOT_MEMORY_IDS);
    return {};
}

void remember(Player& player, int slot, std::vector<int> runes) {
    Messages all = player.get(RUNE_SLOTS_MEMORY);
    std::erase_if(all, [&](const Message& other) { return other.get(RUNE_SLOT_ID) == slot; });
    all.push_back(Message().put(RUNE_SLOT_ID, slot).put(RUNE_SLOT_MEMORY_IDS, std::move(runes)));
    player.put(RUNE_SLOTS_MEMORY, std::move(all));
}

Message insert(Player& player, int slot, int rune) {
    std::vector<int> slots = player.get(RUNE_SLOTS);
    if (slot < 0 || slot >= int(slots.size()))
        throw Refusal{ErrorCode::INVALID_ITEM};
    slots[slot] = rune;
    player.put(RUNE_SLOTS, std::move(slots));
    Message answer;
    copyValues(player.values, answer, RUNE_SLOTS, RUNE_SLOTS_MEMORY);
    return answer;
}

Message use(const Request& request) {
    static constexpr std::string_view SLOT_TYPES[] = {"major", "major", "major", "major", "minor", "minor", "meta"};
    Player& player = request.player();
    const Item rune(request.get(ITEM_ID), RUNE);
    const int slot = request.get(RUNE_SLOT_ID);
    if (slot < 0 || slot >= std::ssize(SLOT_TYPES) || slot >= std::ssize(player.get(RUNE_SLOTS)) ||
        request.server.rules().item(rune).attribute("type").value() != SLOT_TYPES[slot])
        throw Refusal{ErrorCode::INVALID_ITEM};
    std::vector<int> runes = memory(player, slot);
    if (std::ranges::count(runes, rune.id) > 0)
        throw Refusal{ErrorCode::HAS_RUNE_SLOT_MEMORY};
    player.take({rune});
    // A world that was saved long ago may lack the memory of the rune in the slot.
    for (const int id : {player.get(RUNE_SLOTS)[slot], rune.id})
        if (id != 0 && std::ranges::count(runes, id) == 0)
            runes.push_back(id);
    remember(player, slot, std::move(runes));
    return insert(player, slot, rune.id).add(listOf({rune}));
}

// From those that the slot remembers.
Message change(const Request& request) {
    const std::vector<int> runes = memory(request.player(), request.get(RUNE_SLOT_ID));
    if (std::ranges::find(runes, request.get(ITEM_ID)) == runes.end())
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    return insert(request.player(), request.get(RUNE_SLOT_ID), request.get(ITEM_ID));
}

// Takes a rune out of the slot's memory and puts it back into the bag.
Message exchange(const Request& request) {
    Player& player = request.player();
    const int slot = request.get(RUNE_SLOT_ID), rune = request.get(ITEM_ID);
    std::vector<int> runes = memory(player, slot);
    if (std::erase(runes, rune) == 0)
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    remember(player, slot, std::move(runes));
    const std::vector<int>& slots = player.get(RUNE_SLOTS);
    const int held = slot >= 0 && slot < int(slots.size()) ? slots[slot] : 0;
    const Items given = {{rune, RUNE}};
    player.give(given);
    return insert(player, slot, held == rune ? 0 : held).put(ITEM_ADDED, listOf(given));
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::RUNE_USE, use},
    {CharacterCommand::RUNE_CHANGE, change},
    {CharacterCommand::RUNE_EXCHANGE, exchange},
};

}  // namespace

Commands runeCommands() {
    return COMMANDS;
}

}  // namespace world
