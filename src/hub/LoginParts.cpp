#include "hub/LoginParts.h"

#include "hub/BattleScene.h"
#include "hub/CheckChain.h"
#include "hub/DungeonScenes.h"
#include "hub/pushes/Pushes.h"
#include "model/achievement/Achievements.h"
#include "model/character/Me.h"
#include "model/character/Reminders.h"
#include "ui/payment/Deliveries.h"

// In the order in which they hear a message.
void startLoginParts() {
    mine<CheckChain>();
    mine<GamePushes>();
    mine<FriendPushes>();
    mine<CharacterPushes>();
    mine<GuildPushes>();
    mine<ChatPushes>();
    mine<PvPPushes>();
    mine<DungeonScenes>();
    mine<BattleScene>();
    mine<Reminders>();
    mine<Deliveries>();
    updateAchievements();
}
