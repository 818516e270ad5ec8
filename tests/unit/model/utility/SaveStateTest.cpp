/*
 * Checks what SaveState keeps in its file, how it reads odd or old contents, and how several
 * instances share that file. Setters write at once, so a new SaveState shows what is on disk while
 * an older one may know more. Passwords live apart in CredentialStore and belong to the server
 * that AppInfo names. The fixture therefore starts AppInfo first, then clears the saved state
 * before each test.
 */
#include "model/utility/SaveState.h"

#include <gtest/gtest.h>

#include "model/date/ServerClock.h"
#include "model/platform/Settings.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"

namespace {

struct SaveStateTest : testing::Test {
    SaveStateTest() {
        start(PUBLIC);
        SaveState().clear();
    }
    ~SaveStateTest() override { AppInfo::clear(); }

    static void start(const std::string& server) {
        AppInfo::clear();
        AppInfo::init({{"serverUrl", server}}, "");
    }

    // Members are initialised before the constructor's body, so start can already use this value
    // there.
    const std::string PUBLIC = settings("live")["phpUrl"].text();

    const std::filesystem::path file = storageFolder() / "local";
};

TEST_F(SaveStateTest, KeepsWhatWasWrittenForEachCharacterAndBrawl) {
    const Ref<BaseRef> first = make<BaseRef>(3, XMLReader()), second = make<BaseRef>(12, XMLReader());
    {
        // The inner scope ends this instance, so the values below must come from the file.
        SaveState state;
        EXPECT_TRUE(state.isEmpty());
        EXPECT_EQ(state.musicVolume(), 1);
        state.setMusicVolume(0.35);
        // 0xFF is not valid in UTF-8 and comes back as the replacement character U+FFFD.
        state.setEmail("a\"b\xFF@c");
        state.setAnimations(false);
        state.setBattleSpeed(7, 2);
        state.setAnimationsTypes(7, {{}, false, true});
        state.setBrawlTierSelected(7, *first, 5);
    }
    SaveState state;
    EXPECT_EQ(state.musicVolume(), 0.35);
    EXPECT_EQ(state.email(), "a\"b\uFFFD@c");
    EXPECT_FALSE(state.animations());
    EXPECT_EQ(state.getBattleSpeed(7), 2);
    // 70 begins with the digit of 7 but is another character, so it has the default.
    EXPECT_EQ(state.getBattleSpeed(70), 0);
    EXPECT_EQ(state.getAnimationsTypes(7), (SaveState::Flags{{}, false, true}));
    EXPECT_EQ(state.getBrawlTierSelected(7, *first), 5);
    EXPECT_EQ(state.getBrawlTierSelected(7, *second), -1);
    // Character and brawl both count: 7 with brawl 3 was saved, 3 with brawl 3 was not.
    EXPECT_EQ(state.getBrawlTierSelected(3, *first), -1);
}

TEST_F(SaveStateTest, ReadsAnythingAsWhatIsAskedFor) {
    // Values have the wrong type or range on purpose. 4294967297 is 2^32 + 1 and reads as 1, a
    // number 0 as text is empty, and the text "false" is true because it is not empty. Where
    // nothing can be read, as in "loud", the default stands.
    writeFileSafely(file, R"({"SERVER_ID": -2.9, "CHARACTER_GOLD": 4294967297, "CHARACTER_ID": true, "EMAIL": 0,
        "LANGUAGE": 1.5, "FULLSCREEN": "false", "BATTLE_TEXT": null, "ADS_DISABLED": "", "MUSIC_VOLUME": "loud",
        "SOUND_VOLUME": "0.5", "FAMILIAR_ASSETS": 3, "ANALYTICS_1": [null, 2.5, "x"]})");
    const SaveState state;
    EXPECT_EQ(state.serverID(), -2);
    EXPECT_EQ(state.characterGold(), 1);
    EXPECT_EQ(state.characterID(), 1);
    EXPECT_EQ(state.email(), "");
    EXPECT_EQ(state.language(), "1.5");
    EXPECT_TRUE(state.fullscreen());
    EXPECT_TRUE(state.battleText());
    EXPECT_FALSE(state.adsDisabled());
    EXPECT_EQ(state.musicVolume(), 1);
    EXPECT_EQ(state.soundVolume(), 0.5);
    EXPECT_EQ(state.familiarAssets(), SaveState::Texts{});
    // Entries that are no numbers become 0 and keep their place; 2.5 loses its fraction.
    EXPECT_EQ(state.getAnalytics(1), (SaveState::Integers{0, 2, 0}));
}

TEST_F(SaveStateTest, MovesOldPasswordsIntoTheProtectedStore) {
    // Already in the store, so it must win over the older password in the file.
    CredentialStore::current().write("administrator", "newer");
    writeFileSafely(file, R"({"EMAIL": "a@b", "PASSWORD": "secret", "ADMIN_PASSWORD": "older"})");
    SaveState state;
    EXPECT_EQ(state.password(), "secret");
    EXPECT_EQ(state.adminPassword(), "newer");
    EXPECT_EQ(state.email(), "a@b");
    // This also covers ADMIN_PASSWORD, which contains the same word. After the move neither may
    // remain in the file.
    EXPECT_EQ(readFile(file)->find("PASSWORD"), std::string::npos);
    state.setPassword("");
    // An empty password removes the entry instead of storing an empty text.
    EXPECT_FALSE(CredentialStore::current().read("player"));
}

TEST_F(SaveStateTest, KeepsAPaidMonthCardOfAnEarlierVersionAndDropsItsOrders) {
    writeFileSafely(file, R"({"PAID_MONTH_CARD_7": "lamp", "PAID_MONTH_CARD_8": "", "ORDERS_7": ["20449 0 owl"]})");
    SaveState state;
    // The old form has no date, so the card gets today's day number in front; an empty one gives
    // no card.
    EXPECT_EQ(state.getPaidMonthCards(7), SaveState::Texts{std::to_string(ServerClock::today()) + " lamp"});
    EXPECT_TRUE(state.getPaidMonthCards(8).empty());
    EXPECT_EQ(readFile(file)->find("ORDERS"), std::string::npos);
}

TEST_F(SaveStateTest, SendsNoServerThePasswordOfAnother) {
    SaveState state;
    state.setPassword("secret");
    state.setAdminPassword("staff");
    // The public address is merely part of the path here; the host is another, so both passwords
    // must be empty.
    start("https://elsewhere.example/" + PUBLIC);
    EXPECT_EQ(state.password() + state.adminPassword(), "");
    state.setPassword("other");
    // Another path on the public host still finds the first password.
    start(PUBLIC + "worlds/");
    EXPECT_EQ(state.password(), "secret");
    // Scheme and port differ from before, yet the password is found, since the host is the same.
    start("http://elsewhere.example:8080/");
    EXPECT_EQ(state.password(), "other");
}

TEST_F(SaveStateTest, WritesLaterWhatCannotBeWrittenNow) {
    SaveState state;
    state.setEmail("a@b");
    // Writing goes through this name, so a directory in its place makes it fail.
    const std::filesystem::path blocked = file.string() + ".new";
    std::filesystem::create_directory(blocked);
    state.setEmail("new");
    state.setServerID(2);
    state.setDialogSeen(7, "intro");
    state.setDialogSeen(7, "mill");
    EXPECT_EQ(state.email(), "new");
    EXPECT_EQ(state.getDialogsSeen(7), (SaveState::Texts{"intro", "mill"}));
    // A new instance sees just the file, while the first one keeps its changes in memory.
    EXPECT_EQ(SaveState().email(), "a@b");
    std::filesystem::remove(blocked);
    // Another instance writes in between. The next setter must then write the waiting changes as
    // well, without losing this language.
    SaveState().setLanguage("en");
    state.setCharacterID(7);
    const SaveState next;
    EXPECT_EQ(next.email() + next.language(), "newen");
    EXPECT_EQ(next.serverID(), 2);
    EXPECT_EQ(next.getDialogsSeen(7), (SaveState::Texts{"intro", "mill"}));
}

TEST_F(SaveStateTest, SetsADamagedFileAside) {
    writeFileSafely(file, R"({"EMAIL": "a@)");
    EXPECT_EQ(SaveState().email(), "");
    // The unreadable text is kept under another name, and the state starts empty and can be
    // written again.
    EXPECT_EQ(readFile(file.string() + ".damaged"), R"({"EMAIL": "a@)");
    SaveState().setEmail("new");
    EXPECT_EQ(SaveState().email(), "new");
}

TEST_F(SaveStateTest, ClientsLeaveEachOthersSettingsAlone) {
    SaveState one, other;
    one.setEmail("a@b");
    // other was made before the email was written, yet its write must not remove it.
    other.setCharacterID(7);
    EXPECT_EQ(SaveState().email(), "a@b");
    std::filesystem::remove(file);
    // The file is gone, so one has to write all it knows and not just the new server ID.
    one.setServerID(2);
    EXPECT_EQ(SaveState().email(), "a@b") << "a lost file is written whole";
}

TEST_F(SaveStateTest, ClientsAddToTheSameList) {
    SaveState one, other;
    one.setDialogSeen(7, "intro");
    other.setDialogSeen(7, "harbour");
    // Adding merges with the list in the file, so harbour stays, and one knows of it afterwards.
    one.setDialogSeen(7, "mill");
    EXPECT_EQ(SaveState().getDialogsSeen(7), (SaveState::Texts{"intro", "harbour", "mill"}));
    EXPECT_TRUE(one.getDialogSeen(7, "harbour"));
}

TEST_F(SaveStateTest, ListsLeaveOutWhatWasNeverChosen) {
    EXPECT_TRUE(SaveState::getAnimationsType(SaveState::ANIMATION_TYPE_BATTLE, {true, true}));
    // What holds for an entry that was never chosen depends on its type: 7 is off here, while 1 is
    // on until it is set to false.
    EXPECT_FALSE(SaveState::getExchangeFilterEquipmentType(7, {}));
    EXPECT_TRUE(SaveState::getExchangeFilterEquipmentType(1, {{}, {}}));
    EXPECT_FALSE(SaveState::getExchangeFilterEquipmentType(1, {{}, false}));
    EXPECT_FALSE(SaveState::getExchangeFilterItemType(9, {}));
    EXPECT_TRUE(SaveState::getExchangeFilterItemType(-1, {false}));
    SaveState state;
    state.setDialogSeen(1, "Intro");
    state.setDialogSeen(1, "intro");
    // Already in the list, so it is not added again; "intro" differs by case and is an entry of
    // its own.
    state.setDialogSeen(1, "Intro");
    EXPECT_EQ(state.getDialogsSeen(1), (SaveState::Texts{"Intro", "intro"}));
    EXPECT_FALSE(state.getDialogSeen(2, "Intro"));
}

}  // namespace
