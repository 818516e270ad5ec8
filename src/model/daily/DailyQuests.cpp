/*
 * Turns the server's records into the player's list of quests and searches it; a new list replaces
 * the old one whole.
 */
#include "model/daily/DailyQuests.h"

#include "model/character/Character.h"
#include "server/CharacterConstants.h"

DailyQuests::List DailyQuests::listFromMessage(const Message& message) {
    List quests;
    for (const Message& entry : message.get(wire::DAILY_QUESTS)) {
        // A record without an id asks for -1. A null answer skips the record, which keeps questRef
        // non-null for id().
        if (const Ref<DailyQuestRef> quest = DailyQuestBook::received(entry.get(wire::DAILY_QUEST_ID, -1)))
            quests.push_back({quest, entry.get(wire::DAILY_QUEST_PROGRESS), entry.get(wire::DAILY_QUEST_COMPLETED),
                              entry.get(wire::DAILY_QUEST_LOOTED)});
    }
    return quests;
}

void DailyQuests::setQuests(List quests, bool updated) {
    _quests = std::move(quests);
    _updated = updated;
    // Sent last, so that listeners already find the new list and flag.
    me().dispatchEvent(CharacterEvent::DAILY_QUEST_CHANGE);
}

const DailyQuestData* DailyQuests::getQuestDataFromID(int id) const {
    const auto found = std::ranges::find(_quests, id, &DailyQuestData::id);
    // The pointer leads into _quests, so do not keep it across setQuests().
    return found == _quests.end() ? nullptr : &*found;
}

bool DailyQuests::hasQuestDataLootable() const {
    return std::ranges::any_of(_quests, [](const DailyQuestData& quest) { return quest.completed && !quest.looted; });
}
