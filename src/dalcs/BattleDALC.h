// The player's choices in a battle. A fighter is named by its index in the battle.
//
// The battle stands still from a choice until the next message of the family. Its screen listens for that:
//
//   BattleDALC::family().addEventListener(Event::CHANGE, this, &Battle::onWaitingChange);
#pragma once

#include <optional>

#include "dalcs/BaseDALC.h"
#include "server/BattleConstants.h"

class BattleDALC : public BaseDALC<BATTLE_DALC, BattleCommand> {
public:
    using enum BattleCommand;

    static bool waiting() { return family().waiting(); }

    static Ref<Request> doAbility(int abilityID, std::optional<int> target = {}) {
        return send(ABILITY, Message()
                                 .put(wire::BATTLE_ABILITY_ID, abilityID)
                                 .putIf(target.has_value(), wire::BATTLE_ENTITY_INDEX, target.value_or(0)));
    }
    static constexpr auto doConsumable = request(CONSUMABLE, wire::BATTLE_ENTITY_INDEX, wire::ITEM_ID);
    static constexpr auto doResults = request(RESULTS);
    static Ref<Request> doAuto(bool useDamageGain = true) {
        return request(AUTO, wire::BATTLE_USE_DAMAGE_GAIN)(useDamageGain);
    }
    // All fighters of a team in their new order.
    static constexpr auto doOrder = request(ORDER, wire::BATTLE_ENTITIES.as<std::vector<int>>());
    static constexpr auto doQuit = request(QUIT);
    // The item is the service that captures the familiar.
    static constexpr auto doCaptureAccept =
        request(CAPTURE_ACCEPT, wire::BATTLE_ENTITY_INDEX, wire::ITEM_ID, wire::CURRENCY_ID, wire::CURRENCY_COST);
    static constexpr auto doCaptureDecline = request(CAPTURE_DECLINE, wire::BATTLE_ENTITY_INDEX);
    static constexpr auto doUseDamageGain = request(USE_DAMAGE_GAIN);
};
