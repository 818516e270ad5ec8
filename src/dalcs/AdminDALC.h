// The administration console. The server decides who may use it. Where a command has an `instance` flag, it works on
// this instance of the server alone, else on the whole world.
#pragma once

#include <optional>
#include <vector>

#include "dalcs/BaseDALC.h"
#include "server/AdminConstants.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/DungeonConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/MerchantConstants.h"
#include "server/UserConstants.h"

class AdminDALC : public BaseDALC<ADMIN_DALC, AdminCommand> {
public:
    using enum AdminCommand;

    // Takes the hash of the password.
    static constexpr auto doLogin = request(LOGIN, wire::USER_PASSWORD);

    // A data table by its name, such as "ShopBook.xml".
    struct Document {
        std::string name, xml;
    };
    static Ref<Request> doUploadXMLs(const std::vector<Document>& documents);
    static constexpr auto doClearXMLs = request(CLEAR_XMLS);
    // The whole text of a file of server settings.
    static Ref<Request> doUploadProperties(const std::string& properties, bool instance = true) {
        return request(UPLOAD_PROPERTIES, wire::SERVER_PROPERTIES, wire::NOTIFICATION_INSTANCE)(properties, instance);
    }

    static Ref<Request> doGlobalMessage(const std::string& message, bool instance = true) {
        return request(GLOBAL_MESSAGE, wire::NOTIFICATION_DATA, wire::NOTIFICATION_INSTANCE)(message, instance);
    }
    static Ref<Request> doDisableBattles(bool disabled, bool instance = false) {
        return request(DISABLE_BATTLES, wire::BATTLE_DISABLED, wire::NOTIFICATION_INSTANCE)(disabled, instance);
    }
    static Ref<Request> doDisableDungeons(bool disabled, bool instance = false) {
        return request(DISABLE_DUNGEONS, wire::DUNGEON_DISABLED, wire::NOTIFICATION_INSTANCE)(disabled, instance);
    }
    static Ref<Request> doDisableStatistics(bool disabled, bool instance = false) {
        return request(DISABLE_STATISTICS, wire::STATISTICS_DISABLED, wire::NOTIFICATION_INSTANCE)(disabled, instance);
    }
    // Starts or cancels the shutdown countdown.
    static Ref<Request> doShutdown(bool start, bool instance = false) {
        return request(SHUTDOWN, wire::SERVER_SHUTDOWN.as<bool>(), wire::NOTIFICATION_INSTANCE)(start, instance);
    }
    static constexpr auto doUpdateThreadPool = request(UPDATE_THREAD_POOL, wire::SERVER_THREAD_POOL);

    static constexpr auto doCheckInfo = request(CHECK_INFO);
    static constexpr auto doInfoGeneral = request(INFO_GENERAL);
    static constexpr auto doInfoServer = request(INFO_SERVER);
    static constexpr auto doInfoExchange = request(INFO_EXCHANGE, wire::ITEM_ID, wire::ITEM_TYPE);

    static constexpr auto doKickPlayerName = request(KICK_PLAYER_NAME, wire::CHARACTER_NAME);
    static constexpr auto doBanPlayerName = request(BAN_PLAYER_NAME, wire::CHARACTER_NAME);
    static constexpr auto doUnbanPlayerName = request(UNBAN_PLAYER_NAME, wire::CHARACTER_NAME);

    // Searches by the fields that are set, also by an empty text.
    struct CharacterSearch {
        int charID = 0;
        std::optional<std::string> name = {};
        int platform = -1;
        std::optional<std::string> userID = {};
        std::optional<std::string> orderID = {};
    };
    static Ref<Request> doCharacterSearch(const CharacterSearch& search);
    // Takes the old name, then the new one.
    static constexpr auto doCharacterRename = request(CHARACTER_RENAME, wire::USER_NAME, wire::CHARACTER_NAME);
    static constexpr auto doCharacterInventory = request(CHARACTER_INVENTORY, wire::CHARACTER_ID);
    // Takes the character and the maximum number of latest payments.
    static constexpr auto doCharacterPayments = request(CHARACTER_PAYMENTS, wire::CHARACTER_ID, wire::PAYMENT_LIMIT);
    static constexpr auto doCharacterPurchases = request(CHARACTER_PURCHASES, wire::CHARACTER_ID, wire::PURCHASE_LIMIT);
    static constexpr auto doCharacterOfferwalls = request(CHARACTER_OFFERWALLS, wire::CHARACTER_ID);
    static Ref<Request> doCharacterAdjustItems(int charID, const Records& added, const Records& removed);

    static constexpr auto doCharacterPlatformEnable =
        request(CHARACTER_PLATFORM_ENABLE, wire::CHARACTER_ID, wire::PLATFORM_ID, wire::PLATFORM_PLATFORM,
                wire::PLATFORM_USER_ID);
    static constexpr auto doCharacterPlatformDisable =
        request(CHARACTER_PLATFORM_DISABLE, wire::CHARACTER_ID, wire::PLATFORM_ID);
    static constexpr auto doCharacterPlatformAdd =
        request(CHARACTER_PLATFORM_ADD, wire::CHARACTER_ID, wire::PLATFORM_PLATFORM, wire::PLATFORM_USER_ID);

    struct GuildSearch {
        int guildID = 0;
        std::optional<std::string> name = {};
        std::optional<std::string> initials = {};
    };
    static Ref<Request> doGuildSearch(const GuildSearch& search);
    // Takes the old name or initials, then the new.
    static constexpr auto doGuildRename = request(GUILD_RENAME, wire::USER_NAME, wire::GUILD_NAME);
    static constexpr auto doGuildInitials = request(GUILD_REINITIALS, wire::USER_NAME, wire::GUILD_INITIALS);
};
