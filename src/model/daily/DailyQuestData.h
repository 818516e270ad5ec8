// The player's progress in one daily quest.
#pragma once

#include "model/daily/DailyQuestBook.h"

struct DailyQuestData {
    // Never null.
    Ref<DailyQuestRef> questRef;
    int progress = 0;
    // Whether it is completed, and whether its reward has been claimed.
    bool completed = false, looted = false;

    int id() const { return questRef->id; }
    // 1 once it is completed.
    double percentage() const {
        return completed ? 1 : progress > 0 && questRef->amount > 0 ? double(progress) / questRef->amount : 0;
    }
    std::string coloredName() const { return questRef->rarityRef->convertString(questRef->name()); }
};
