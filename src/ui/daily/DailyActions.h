// Claims what each day brings: the loot of quests, and the gift for coming to fish.
#pragma once

// Whether the calendar has a next day that can be claimed today.
bool isDailyRewardDue();

void doDailyQuestLoot(int questID);

// Claims the fishing reward, after its intro, if today's is still to be had. Returns whether it began to.
bool doDailyFishingRewardCheck();
