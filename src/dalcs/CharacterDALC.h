// The player's own character: looks, gear, settings, rewards, runes, enchants, mounts and the stable.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/CharacterConstants.h"

class CharacterDALC : public BaseDALC<CHARACTER_DALC, CharacterCommand> {
public:
    using enum CharacterCommand;

    // Enchants and mounts are named by their unique ids; NONE empties the slot.
    static constexpr std::int64_t NONE = -1;

    static constexpr auto doCustomize =
        request(CUSTOMIZE, wire::CHARACTER_NAME, wire::CHARACTER_GENDER.as<bool>(), wire::CHARACTER_HAIR,
                wire::CHARACTER_HAIR_COLOR, wire::CHARACTER_SKIN_COLOR);
    static constexpr auto doSaveTutorial = request(SAVE_TUTORIAL, wire::CHARACTER_TUTORIAL);
    static constexpr auto doSaveStats = request(SAVE_STATS, wire::CHARACTER_POWER, wire::CHARACTER_STAMINA,
                                                wire::CHARACTER_AGILITY, wire::CHARACTER_POINTS);
    // Function templates qualify their command: GCC 12 crashes on a `using enum` constant there.
    template <class Equipment>
    static Ref<Request> doSaveEquipment(const Equipment& equipment) {
        return send(CharacterCommand::SAVE_EQUIPMENT, written(equipment));
    }
    // Takes any object whose toMessage() writes settings that the server keeps.
    template <class Settings>
    static Ref<Request> doSaveConfig(const Settings& settings) {
        return send(CharacterCommand::SAVE_CONFIG, written(settings));
    }
    template <class Team>
    static Ref<Request> doSaveTeam(const Team& team) {
        return send(CharacterCommand::SAVE_TEAM, written(team));
    }
    static constexpr auto doSaveZoneID = request(SAVE_ZONE_ID, wire::CHARACTER_ZONE_ID);
    // Sent periodically, so it does not reset the idle timer.
    static Ref<Request> doUpdate();

    // Gets another player's profile, by id or by name.
    static Ref<Request> doGetProfile(int charID = 0, const std::string& name = {}) {
        return send(GET_PROFILE,
                    Message().put(wire::CHARACTER_ID, charID).putIf(!name.empty(), wire::CHARACTER_NAME, name));
    }
    static constexpr auto doGetStats = request(GET_STATS);
    static constexpr auto doGetOnline = request(GET_ONLINE, wire::CHARACTER_ID);
    static constexpr auto doGetServerInstance = request(GET_SERVER_INSTANCE, wire::CHARACTER_ID);
    static constexpr auto doInventoryCheck = request(INVENTORY_CHECK);
    static constexpr auto doUpdateTimers = request(UPDATE_TIMERS);
    static constexpr auto doUpdateCurrencies = request(UPDATE_CURRENCIES);
    static Ref<Request> doUpdateShopRotation(bool idleTimer = true) {
        return send(UPDATE_SHOP_ROTATION, {}, idleTimer);
    }

    static constexpr auto doDailyReward = request(DAILY_REWARD);
    static constexpr auto doDailyFishingReward = request(DAILY_FISHING_REWARD);
    static constexpr auto doDailyQuestCheck = request(DAILY_QUEST_CHECK);
    static constexpr auto doDailyQuestLoot = request(DAILY_QUEST_LOOT, wire::DAILY_QUEST_ID);
    static constexpr auto doItemReward = request(ITEM_REWARD, wire::ITEM_REWARD_ID);
    static constexpr auto doNBPCheck = request(NBP_CHECK);
    static constexpr auto doCheckOfferwall = request(CHECK_OFFERWALL);
    static constexpr auto doActiveMonthCard = request(ACTIVE_MONTH_CARD, wire::MONTHCARD_PAYMENT_ID);
    static constexpr auto doGetMonthCardReward = request(GET_MONTH_CARD_REWARD, wire::MONTHCARD_PAYMENT_ID);

    // Takes the advert's length in milliseconds.
    static constexpr auto doAdReward = request(AD_REWARD, wire::CHARACTER_AD_MILLISECONDS.as<int>());
    static constexpr auto doAdSkip = request(AD_SKIP);
    static constexpr auto doDungeonAdReward = request(AD_REWARD_DUNGEON, wire::ITEM_LIST);
    static constexpr auto doAdRewardToAddDailyQuest = request(AD_REWARD_DAILYQUEST);
    static constexpr auto doShopAdReward = request(AD_REWARD_SHOPITEM);

    static Ref<Request> doUseConsumable(int consumableID, int qty = 1) {
        return request(USE_CONSUMABLE, wire::ITEM_ID, wire::ITEM_QTY)(consumableID, qty);
    }
    static constexpr auto doRuneUse = request(RUNE_USE, wire::ITEM_ID, wire::RUNE_SLOT_ID);
    static constexpr auto doRuneChange = request(RUNE_CHANGE, wire::ITEM_ID, wire::RUNE_SLOT_ID);
    static constexpr auto doRuneExchange = request(RUNE_EXCHANGE, wire::ITEM_ID, wire::RUNE_SLOT_ID);

    static constexpr auto doFamiliarStableRelease = request(FAMILIAR_STABLE_RELEASE, wire::FAMILIAR_ID);
    static constexpr auto doFamiliarStableBoard = request(FAMILIAR_STABLE_BOARD, wire::FAMILIAR_ID);

    static constexpr auto doEnchantUse = request(ENCHANT_USE, wire::ENCHANT_ID);
    static Ref<Request> doEnchantEquip(int slot, std::int64_t enchant = NONE) {
        return request(ENCHANT_EQUIP, wire::ENCHANT_SLOT, wire::ENCHANT_UID)(slot, enchant);
    }
    static constexpr auto doEnchantDestroy = request(ENCHANT_DESTROY, wire::ENCHANT_UID);
    static constexpr auto doEnchantReroll = request(ENCHANT_REROLL, wire::ENCHANT_UID);

    static constexpr auto doMountUse = request(MOUNT_USE, wire::MOUNT_ID);
    static Ref<Request> doMountEquip(std::int64_t mount = NONE) { return request(MOUNT_EQUIP, wire::MOUNT_UID)(mount); }
    static constexpr auto doMountDestroy = request(MOUNT_DESTROY, wire::MOUNT_UID);
    static constexpr auto doMountReroll = request(MOUNT_REROLL, wire::MOUNT_UID);
    static constexpr auto doMountUpgrade = request(MOUNT_UPGRADE, wire::MOUNT_UID);
    // Sets the kind of mount that others see; 0 shows the one that is ridden.
    static Ref<Request> doMountCosmetic(int mountID = 0) { return request(MOUNT_COSMETIC, wire::MOUNT_ID)(mountID); }

    // Joins an account of another platform to this player, who may first have to choose between two characters.
    static Ref<Request> doPlatformLink(const std::string& userID, const std::string& userName,
                                       const std::string& userToken, int userPlatform, int selectedCharID = -1);
};
