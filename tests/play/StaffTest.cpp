// The tools of administrators and moderators, and what the world lets whom do with them.
#include <gtest/gtest.h>

#include "dalcs/AdminDALC.h"
#include "dalcs/BaseDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/Scenes.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/Staff.h"
#include "model/admin/RecordPages.h"
#include "model/character/Character.h"
#include "model/item/ItemBook.h"
#include "model/utility/SaveState.h"
#include "runtime/storage/Storage.h"
#include "runtime/text/Markup.h"
#include "server/PvPConstants.h"
#include "tests/play/WorldClient.h"
#include "tools/player/Player.h"
#include "ui/admin/AdminUploadWindow.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/item/ItemIcon.h"
#include "ui/shop/ShopOpeners.h"

namespace {

// A second client, which plays one of the residents.
Ref<WorldClient> connectAs(Player& player, const std::string& name, const std::string& instance = "lampwick-1") {
    world::GameServer& server = player.world().game();
    server.accounts().addPlatform(0, name, *server.find(name));
    const Ref<WorldClient> client = make<WorldClient>(player.world(), instance);
    EXPECT_TRUE(client->enter());
    client->welcome = client->ask(4, 1, "{use3: \"" + name + "\"}");
    return client;
}

testing::AssertionResult contains(const std::string& text, const std::string& words) {
    return testing::AssertionResult(text.find(words) != std::string::npos) << text;
}

struct AdminPlay : testing::Test {
    void openConsole() {
        player.key(SDLK_F11);
        ASSERT_TRUE(player.see("AdminWindow") && player.gone("AdminLoginWindow"));
    }
    void search(const std::string& text, const std::string& button) {
        player.type("searchNameTxt", text);
        player.press(button);
    }
    void dismiss(const std::string& words) {
        EXPECT_TRUE(player.reads(words)) << words;
        player.press("DialogWindow/closeBtn");
        EXPECT_TRUE(player.gone("DialogWindow"));
    }
    std::string recordTitle() { return player.get<Sprite>("AdminCharacterWindow").part<TextField>("nameTxt").text(); }
    // Waits for the reload too.
    bool recordShows(const std::string& words) {
        return player.until([&] { return !DialogManager::isLoading() && player.reads(words, 0); });
    }

    TownPlayer player{{.parameters = {{"userID", "admin"}}}};
    world::GameServer& server = player.world().game();
};

TEST_F(AdminPlay, TheConsoleNeedsTheFlagAndThePasswordAfterEveryLogin) {
    me().setAdmin(false);
    player.key(SDLK_F11);
    EXPECT_FALSE(DialogManager::hasPopup());
    me().setAdmin(true);

    const std::string remembered = saveState().adminPassword();
    player.command("password Moth");
    player.key(SDLK_F11);
    dismiss("This password is not right");
    player.key(SDLK_F11);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    EXPECT_EQ(saveState().adminPassword(), remembered);
    player.type("passwordTxt", "Moth");
    player.key(SDLK_RETURN);
    ASSERT_TRUE(player.see("AdminWindow"));
    EXPECT_EQ(saveState().adminPassword(), "Moth");

    // Another instance is another login.
    player.press("AdminWindow/instance");
    player.press("DropdownWindow/DropdownTile[lampwick-2]");
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(player.until(
        [] { return ServerExtension::serverInstanceID() == "lampwick-2" && scenes() && scenes()->current(); }, 30));
    saveState().setAdminPassword("");
    player.key(SDLK_F11);
    player.press("AdminLoginWindow/loginBtn");
    dismiss("Please enter a password");
    EXPECT_FALSE(player.sees("AdminWindow"));
}

TEST_F(AdminPlay, APrivateMessageDoesNotTakeTheKeysFromThePassword) {
    saveState().setAdminPassword("");
    player.key(SDLK_F11);
    player.type("passwordTxt", world::adminPassword(server));
    player.command("whisper Corin me Psst.");
    ASSERT_TRUE(player.see("ConversationWindow"));
    player.key(SDLK_RETURN);
    EXPECT_TRUE(player.see("AdminWindow"));
}

TEST_F(AdminPlay, TheWorldAnswersOnlyStaffWhoHaveLoggedIn) {
    const std::string login = "{use1: \"" + ServerExtension::generateHash(world::adminPassword(server)) + "\"}";
    const Ref<WorldClient> client = connectAs(player, "Tansy");
    const auto refused = [&](int family, int command, const std::string& values = "{cha1: 1}") {
        return client->ask(family, command, values).has(wire::ERROR_CODE);
    };
    for (int command : {5, 6, 9, 10, 11})
        EXPECT_TRUE(refused(CHAT_DALC, command)) << command;
    EXPECT_TRUE(refused(ADMIN_DALC, 1, login));

    world::appoint(*server.find("Tansy"), world::Office::ADMINISTRATOR);
    for (int command = 1; command <= 30; ++command)
        EXPECT_TRUE(refused(ADMIN_DALC, command)) << command;
    EXPECT_FALSE(refused(ADMIN_DALC, 1, login));
    EXPECT_FALSE(refused(ADMIN_DALC, 15));
    client->ask(4, 1, R"({use3: "Tansy"})");
    EXPECT_TRUE(refused(ADMIN_DALC, 15));
}

TEST_F(AdminPlay, ASecondClientNoticesItemsANewNameAndABan) {
    const world::Item ore{2, world::MATERIAL, 1}, gold{world::GOLD, world::CURRENCY};
    Ref<WorldClient> other = connectAs(player, "Tansy");
    world::Player& tansy = *server.find("Tansy");
    openConsole();
    search("tansy", "playerNameBtn");
    player.press("AdminCharacterWindow/itemsBtn");
    const auto choose = [&](const world::Item& item) {
        player.press("AdminCharacterItemsWindow/addBtn");
        player.see("ItemSearchWindow");
        player.press(player.which<ItemIcon>([&](const ItemIcon& icon) {
            return icon.itemRef()->id == item.id && icon.itemRef()->itemType == item.type;
        }));
        player.press("ItemSearchWindow/closeBtn");
        player.gone("ItemSearchWindow");
    };
    choose(gold);
    player.type("ItemAdjustTile[0]/quantityTxt", " -250.9");
    choose(ore);
    player.type("ItemAdjustTile[1]/quantityTxt", "99999999999");
    player.press("sendBtn");
    EXPECT_TRUE(recordShows("750"));
    const Message change = other->next(CHARACTER_DALC, int(CharacterCommand::ADJUST_ITEMS));
    EXPECT_EQ(toText(change.get(wire::ITEM_ADDED)), toText(world::listOf({{ore.id, ore.type, INT_MAX}})));
    EXPECT_EQ(toText(change.get(wire::ITEM_REMOVED)), toText(world::listOf({{gold.id, gold.type, 250}})));

    player.press("AdminCharacterWindow/renameBtn");
    player.type("renameTxt", "Tansy");
    player.key(SDLK_RETURN);
    dismiss("That is the name already");
    player.type("renameTxt", "Tan sy-é");
    player.key(SDLK_RETURN);
    player.press("yesBtn");
    dismiss("Tansy is now called Tansy-é");
    EXPECT_EQ(recordTitle(), "Tansy-é");
    EXPECT_TRUE(std::ranges::any_of(other->heard,
                                    [](const Message& heard) { return heard.get(wire::CHARACTER_NAME) == "Tansy-é"; }));

    player.press("banBtn");
    player.press("yesBtn");
    ASSERT_TRUE(player.see("unbanBtn"));
    EXPECT_TRUE(comes([&] { return other->lost; }));
    EXPECT_EQ(connectAs(player, tansy.name())->welcome.get(wire::ERROR_CODE), ErrorCode::BANNED);
    player.press("unbanBtn");
    player.press("yesBtn");
    ASSERT_TRUE(player.see("banBtn"));
    other = connectAs(player, tansy.name());
    EXPECT_EQ(other->welcome.get(wire::CHARACTER_GOLD), 750);
}

TEST_F(AdminPlay, ARemovalTakesWhatIsHeldAtThatMoment) {
    world::Player& tansy = *server.find("Tansy");
    const world::Item honor{world::HONOR, world::CURRENCY, 50}, energy{world::ENERGY, world::CURRENCY};
    tansy.give({honor});
    tansy.put(wire::CHARACTER_ENERGY, 0);
    openConsole();
    // Her energy has come back meanwhile, without anybody looking at it.
    player.command("clock 1h");
    ItemDatas everything;
    for (const world::Item& item : {honor, energy})
        everything.emplace_back(ItemBook::lookup(item.id, item.type), 99'999);
    AdminDALC::doCharacterAdjustItems(tansy.id(), ItemDatas(), everything);
    search("Tansy", "playerNameBtn");
    ASSERT_TRUE(player.see("AdminCharacterWindow"));
    EXPECT_EQ(tansy.state<world::Honor>().amount, 0);
    EXPECT_EQ(tansy.quantity(energy), 0);
}

TEST_F(AdminPlay, AnUploadedTableHoldsFromTheNextLoginUntilItIsCleared) {
    const auto shopIsChangedAfterLogin = [&] {
        player.restart();
        player.enterTown();
        showShopWindow();
        player.see("ShopWindow");
        const bool changed = player.reads("CONTRABAND", 1);
        DialogManager::clearDialogs({});
        return changed;
    };
    std::string shop = readFile(Tables::standardFolder() / "ShopBook.xml").value();
    shop.replace(shop.find("shop_useful_name"), 16, "Contraband");
    writeFileSafely(storageFolder() / "ShopBook.xml", shop);
    writeFileSafely(storageFolder() / "Unknown.xml", "<data/>");

    openConsole();
    player.press("toolsBtn");
    player.press("uploadBtn");
    for (const char* file : {"Unknown.xml", "ShopBook.xml"})
        player.get<AdminUploadWindow>("AdminUploadWindow").addFile(storageFolder() / file);
    player.press("AdminUploadWindow/uploadBtn");
    dismiss("will not do");
    player.press("AdminUploadTile[Unknown.xml]/removeBtn");
    player.press("AdminUploadWindow/uploadBtn");
    ASSERT_TRUE(player.gone("AdminUploadWindow"));
    EXPECT_TRUE(shopIsChangedAfterLogin());

    openConsole();
    player.press("toolsBtn");
    player.press("clearBtn");
    player.press("yesBtn");
    player.gone("DialogWindow");
    EXPECT_FALSE(shopIsChangedAfterLogin());
}

TEST_F(AdminPlay, SwitchesMessagesAndTheShutdownKeepToTheirScope) {
    const Ref<WorldClient> near = connectAs(player, "Tansy"), far = connectAs(player, "Bram", "lampwick-2");
    const auto duelError = [](WorldClient& client) {
        return client.ask(PVP_DALC, int(PvPCommand::DUEL_ACCEPT)).get(wire::ERROR_CODE);
    };
    const auto nextNotice = [](WorldClient& client) {
        return client.next(GAME_DALC, int(GameCommand::NOTIFICATION)).get(wire::NOTIFICATION_DATA);
    };
    openConsole();
    player.type("messageTxt", "here");
    player.press("messageInstanceBtn");
    EXPECT_EQ(nextNotice(*near), "here");
    player.type("messageTxt", "everywhere");
    player.key(SDLK_RETURN);
    EXPECT_EQ(nextNotice(*far), "everywhere");

    player.press("toolsBtn");
    player.press("disableBattlesBtn");
    player.see("enableBattlesBtn");
    EXPECT_EQ(duelError(*far), ErrorCode::BATTLES_DISABLED);
    player.press("scope");
    player.press("enableBattlesBtn");
    player.see("disableBattlesBtn");
    EXPECT_EQ(duelError(*far), ErrorCode::BATTLES_DISABLED);
    EXPECT_NE(duelError(*near), ErrorCode::BATTLES_DISABLED);

    player.press("shutdownStartBtn");
    player.see("shutdownCancelBtn");
    player.step(5.5);
    EXPECT_TRUE(std::set<std::string>({"1:54", "1:55"}).contains(player.text("shutdownCountTxt")));
    player.command("clock 2m");
    EXPECT_TRUE(comes([&] { return near->lost; }));
    EXPECT_FALSE(far->lost);
}

TEST_F(AdminPlay, AnAccountIsFoundByItsLinksAndShowsItsHistory) {
    server.accounts().addPlatform(1, " taken", *server.find("Mira"));
    openConsole();
    search("order-1002", "playerOrderIDBtn");
    EXPECT_EQ(recordTitle(), "Ysolt");
    player.press("AdminCharacterWindow/closeBtn");
    search("770412", "playerFernIDBtn");

    player.press("purchasesBtn");
    EXPECT_EQ(player.text("ItemPurchaseTile[1]/costTxt"), "450");
    player.press("ItemPurchaseTile[3]");
    dismiss("No items were received");
    player.type("limitTxt", "x2");
    player.key(SDLK_RETURN);
    EXPECT_TRUE(player.until([&] { return player.count("ItemPurchaseTile") == 2; }));
    player.press("AdminCharacterPurchasesWindow/closeBtn");

    player.press("platformsBtn");
    player.press("AdminCharacterPlatformTile['770412']/disableBtn");
    player.press("AdminCharacterPlatformsWindow/addBtn");
    player.type("userIDTxt", " taken");
    player.press("AdminCharacterPlatformAddWindow/addBtn");
    dismiss("already linked to character id 1");
    player.type("userIDTxt", "<b>^new^");
    player.press("AdminCharacterPlatformAddWindow/addBtn");
    EXPECT_TRUE(player.see("AdminCharacterPlatformTile[<b>^new^]/disableBtn"));
    player.press("AdminCharacterPlatformsWindow/closeBtn");
    EXPECT_EQ(player.text("CharacterInfoTile[2]/statValueTxt"), "a-5521-0907\n<b>^new^");
}

TEST_F(AdminPlay, AGuildListsItsMembersByRankAndTakesNewInitials) {
    openConsole();
    search("1", "guildIDBtn");
    // Of the three officers, Odo is away.
    EXPECT_TRUE(contains(player.text("CharacterInfoTile[1]/statNameTxt"), "Odo:\nTansy:\nBram:\nHob:"));
    player.press("reinitialsBtn");
    player.type("renameTxt", "W-I CKS");
    player.press("AdminRenameWindow/renameBtn");
    ASSERT_TRUE(player.gone("AdminRenameWindow"));
    EXPECT_TRUE(contains(player.text("CharacterInfoTile[0]/statValueTxt"), "Lamplighters\nWICK\n"));
}

TEST_F(AdminPlay, RecordsWriteNumbersAndDatesEachInItsOwnWay) {
    const auto written = [](const RecordPage& page) {
        std::string text;
        for (const CharacterInfoData& section : page) {
            text += "[" + section.name + "]";
            for (const CharacterInfoValue& row : section.info)
                text += row.name + "=" + plainText(row.value) + ";";
        }
        return text;
    };
    const std::string record = written(getPlayerPage(AdminCharacterData(
        messageFromText("{cha1: 1500000, cha5: 3000000001L, plat4: [{plat1: 1, plat3: false}]}").value())));
    EXPECT_TRUE(contains(record, "[Player]ID=1500000;"));
    EXPECT_TRUE(contains(record, "Exp=3,000,000,001;"));
    EXPECT_TRUE(record.ends_with("Banned=false;Create Date=;Login Date=;")) << record;

    const std::string payments = written(getPaymentsPage(CharacterPaymentData::listFromMessage(
        messageFromText(R"({pay8: [{pay0: 1500000, pay3: 1}, {pay0: 7, pay2: "u"}]})").value())));
    EXPECT_TRUE(contains(payments, "[Payment 2]ID=1.5M;Date=;Platform=Android;"));
    EXPECT_TRUE(contains(payments, "[Payment 1]ID=7;Date=;User ID=u;"));

    const std::optional<std::string> zone = getenv("TZ") ? std::optional<std::string>(getenv("TZ")) : std::nullopt;
    setenv("TZ", "EET-2", 1);
    tzset();
    EXPECT_EQ(RecordDate("2024/07/03 13:05:00").text(), "07/03/2024 03:05 PM");
    zone ? setenv("TZ", zone->c_str(), 1) : unsetenv("TZ");
    tzset();
}

TEST(ModeratorPlay, AProfileStepsAsideForTheToolsAndComesBack) {
    TownPlayer player({.parameters = {{"userID", "moderator"}}});
    showPlayer(player.world().game().find("Tansy")->id());
    player.press("CharacterProfileWindow/moderatorBtn");
    ASSERT_TRUE(player.see("ChatPlayerWindow"));
    EXPECT_TRUE(player.gone("CharacterProfileWindow"));
    player.press("ChatPlayerWindow/closeBtn");
    EXPECT_TRUE(player.see("CharacterProfileWindow"));
}

TEST(ModeratorPlay, MutesASpeakerReadsTheStoredChatAndUnmutes) {
    TownPlayer player({.parameters = {{"userID", "moderator"}}});
    const Ref<WorldClient> other = connectAs(player, "Tansy");
    const auto speak = [&] { return other->ask(CHAT_DALC, 1, R"({chat0: "<b>cheap gold</b>"})"); };
    speak();
    saveState().setChatTosVerified(true);
    player.press("MenuInterfaceChatTile");
    player.step(1);
    TextField& chat = player.get<TextField>("ChatGlobalPanel/contentTxt");
    player.press(chat.localToGlobal({30, 12}));

    // The way round through the profile returns to the same window, which still has the chat.
    player.press("ChatPlayerWindow/viewBtn");
    player.press("CharacterProfileWindow/moderatorBtn");
    EXPECT_EQ(player.count("ChatPlayerWindow"), 1);

    player.press("ChatPlayerWindow/duration");
    ASSERT_TRUE(player.see("DropdownWindow"));
    EXPECT_EQ(player.count("DropdownTile"), 3);
    player.press("DropdownTile[1 hour]");
    player.press("ChatPlayerWindow/reason");
    player.press("DropdownTile[2]");
    player.press("muteBtn");
    EXPECT_TRUE(player.reads("Tansy is muted for 1 hour"));
    player.press("DialogWindow/closeBtn");
    const Message refusal = speak();
    EXPECT_EQ(refusal.get(wire::ERROR_CODE), ErrorCode::CHAT_MUTED);
    EXPECT_EQ(refusal.get(wire::CHARACTER_CHAT_MUTE_REASON), 2);

    EXPECT_EQ(player.text("mutesBtn"), "MUTES: 1");
    player.press("mutesBtn");
    EXPECT_TRUE(contains(player.text("ChatMuteLogTile"), "Tansy\nOsric\n1 hour"));
    player.press("ChatMuteLogTile");
    EXPECT_TRUE(contains(player.text("TextWindow/descTxt"), "[LAMP] Tansy: <b>cheap gold</b>"));
    player.press("TextWindow/closeBtn");
    player.press("ChatMuteLogWindow/closeBtn");
    player.press("unmuteBtn");
    EXPECT_TRUE(player.reads("Tansy may talk again"));
    EXPECT_FALSE(speak().has(wire::ERROR_CODE));
}

}  // namespace
