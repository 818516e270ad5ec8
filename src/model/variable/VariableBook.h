// The values by which the operator of the game server tunes the client. Each has its line in Variables.inc, and an
// operation of the same name:
//
//   const int limit = VariableBook::friendsMax();
#pragma once

#include "model/character/CharacterBase.h"
#include "model/chat/ChatChannel.h"
#include "model/equipment/EquipmentSubtypeRef.h"
#include "model/game/GameRequirement.h"
#include "model/item/ItemRewardRef.h"
#include "model/team/TeamRules.h"

class MusicRef;

class VariableBook {
public:
    static void init(const XMLReader& document);

#define VARIABLE(TYPE, NAME, FORM) static const TYPE& NAME();
#include "model/variable/Variables.inc"
#undef VARIABLE

    // The requirement of a feature, by its type; null if it has none.
    static Ref<GameRequirement> getGameRequirement(int type);
    // Whether a feature is unlocked; `standard` for a feature without a requirement.
    static bool gameRequirementMet(int type, bool standard = true);

    static Ref<ItemRewardRef> getItemReward(std::string_view link);
    // Returns the rewards for links such as "reward1,reward2", without those that do not exist.
    static std::vector<Ref<ItemRewardRef>> getItemRewards(std::string_view links);
    static std::vector<Ref<ItemRewardRef>> getItemRewardsByType(int type);

    // Returns the place of a mute's length among those offered; 0 if it is not offered.
    static int getChatMuteSecondsIndex(int seconds);
    static std::string getChatMuteReason(int index);
    // Returns the offered window sizes that fit a screen.
    static std::vector<Point> getGameResolutions(Point screen);
};
