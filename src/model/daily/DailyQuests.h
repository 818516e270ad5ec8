// The quests that the player holds: mine<DailyQuests>(). The character sends DAILY_QUEST_CHANGE when they change.
#pragma once

#include "model/character/Me.h"
#include "model/daily/DailyQuestData.h"

class DailyQuests : public LoginPart {
public:
    using List = std::vector<DailyQuestData>;

    // Leaves out the quests that the book does not have.
    static List listFromMessage(const Message& message);

    explicit DailyQuests(const Message& record) : _quests(listFromMessage(record)) {}

    // In the server's order.
    const List& quests() const { return _quests; }
    void setQuests(List quests, bool updated);
    // Returns null for a quest that the player does not have.
    const DailyQuestData* getQuestDataFromID(int id) const;
    bool hasQuestDataLootable() const;

    // Whether there is something new to look at. Setting it sends no event.
    bool updated() const { return _updated; }
    void setUpdated(bool updated) { _updated = updated; }

private:
    List _quests;
    bool _updated = false;
};
