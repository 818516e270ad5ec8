/*
 * Builds a figure from its table row, and turns the ids in a message into figures that can be
 * narrowed down to the bosses.
 */
#include "model/npc/NPCRef.h"

#include "model/ability/AbilityBook.h"
#include "model/assets/AssetURL.h"
#include "model/npc/NPCBook.h"
#include "server/GameConstants.h"

NPCRef::NPCRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].text()),
      bounds(row["bounds"].rectangle()),
      offset(row["offset"].point()),
      anchorTop(row["anchorTop"].flag(false)),
      boss(row["boss"].flag(false)),
      displayRef(AssetDisplayRef::fromXML(row, AssetURL::NPC)),
      abilities(AbilityBook::lookupAbilities(row["abilities"].text())),
      modifiers(GameModifier::parseXML(row)) {}

std::vector<Ref<NPCRef>> NPCRef::listFromMessage(const Message& message) {
    std::vector<Ref<NPCRef>> list;
    // Ids that the book does not know are dropped, so positions in the result may differ from
    // those in the message.
    for (int id : message.get(ServerConstants::NPCS))
        if (Ref<NPCRef> npc = NPCBook::lookup(id))
            list.push_back(npc);
    return list;
}

std::vector<Ref<NPCRef>> NPCRef::getBossesFromList(const std::vector<Ref<NPCRef>>& list) {
    std::vector<Ref<NPCRef>> bosses;
    // Each element is dereferenced for the test, so the list must hold no null.
    std::ranges::copy_if(list, std::back_inserter(bosses), &NPCRef::boss, &Ref<NPCRef>::operator*);
    return bosses;
}
