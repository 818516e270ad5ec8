/*
 * Starts AppInfo with different parameters and system names and checks what it derives from them:
 * platform, addresses, version, character name and device ID. AppInfo is shared by the whole
 * process, so start clears it before each init and the fixture clears it at the end. Some answers
 * also depend on other shared state, namely VariableBook, the services and the save state, which
 * the tests set up and reset themselves.
 */
#include "model/platform/AppInfo.h"

#include <gtest/gtest.h>

#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLDocument.h"
#include "ui/platform/local/LocalServices.h"

namespace {

struct AppInfoTest : testing::Test {
    ~AppInfoTest() override { AppInfo::clear(); }

    static void start(std::map<std::string, std::string> parameters, std::string_view system = "Linux") {
        // insert leaves existing keys alone, so an address given by the test wins over these two.
        parameters.insert({{"serverUrl", "worlds/"}, {"phpUrl", "web/"}});
        // A second init without a clear in between throws, as the end of the next test shows.
        AppInfo::clear();
        AppInfo::init(parameters, system);
    }
};

TEST_F(AppInfoTest, FindsThePlatformAndItsWorlds) {
    // An empty platform or 0 leaves the choice to the system; a number without a platform, or a
    // word, ends as local. The worlds come from phpUrl for Steam and for a phone platform on its
    // own system, so platform 1 on Linux still reads from serverUrl.
    const struct {
        const char *platform, *system;
        int found;
        const char* worlds;
    } cases[] = {
        {"", "Linux", AppInfo::PLATFORM_LOCAL, "worlds/Servers.xml"},
        {"", "Android", AppInfo::PLATFORM_ANDROID, "web/Servers.xml"},
        {"0", "iOS", AppInfo::PLATFORM_IOS, "web/Servers.xml"},
        {"1", "Linux", AppInfo::PLATFORM_ANDROID, "worlds/Servers.xml"},
        {"7", "Linux", AppInfo::PLATFORM_STEAM, "web/Servers.xml"},
        {"5", "Android", AppInfo::PLATFORM_FACEBOOK, "worlds/Servers.xml"},
        {"8", "Linux", AppInfo::PLATFORM_LOCAL, "worlds/Servers.xml"},
        {"-1", "Linux", AppInfo::PLATFORM_LOCAL, "worlds/Servers.xml"},
        {"phone", "Linux", AppInfo::PLATFORM_LOCAL, "worlds/Servers.xml"},
    };
    for (const auto& [platform, system, found, worlds] : cases) {
        start({{"platform", platform}}, system);
        EXPECT_EQ(AppInfo::platform(), found) << platform << " on " << system;
        EXPECT_EQ(AppInfo::getServersURL(), worlds) << platform << " on " << system;
    }
    EXPECT_THROW(AppInfo::init({}, ""), std::logic_error);
}

TEST_F(AppInfoTest, FillsMissingParametersFromTheSettings) {
    // An empty contentUrl counts as missing and is filled from the settings. "TRUE" works in
    // capitals, whereas "yes" below does not.
    start({{"live", "TRUE"}, {"contentUrl", ""}, {"swfVersion", "245"}});
    EXPECT_TRUE(AppInfo::live());
    EXPECT_TRUE(AppInfo::contentUrl().ends_with("quillmarch/ormsgate1.1.0/")) << AppInfo::contentUrl();
    EXPECT_EQ(AppInfo::getWebVersionURL(), "web/SwfVersion.txt");
    // The web version ends in swfVersion; with platform 1 below, the mobile version is used
    // instead.
    EXPECT_EQ(AppInfo::getVersion(), "1.0.245");

    start({{"live", "yes"}, {"platform", "1"}, {"swfVersionUrl", "there"}});
    EXPECT_FALSE(AppInfo::live());
    EXPECT_EQ(AppInfo::getWebVersionURL(), "there");
    EXPECT_EQ(AppInfo::getVersion(), AppInfo::mobileVersion());
    EXPECT_NE(AppInfo::getVersion(), "");
}

TEST_F(AppInfoTest, OffersTheAccountsNameToTheCharacter) {
    // The limit counts characters and not bytes: "Ann-Zoé" has 7 characters but takes 8 bytes in
    // UTF-8, so a byte count would cut into the last letter.
    VariableBook::init(
        XMLDocument("<data><variables><characterNameLength>7</characterNameLength></variables></data>").root());
    start({{"userName", "Ann-Zoé <3!"}});
    EXPECT_EQ(AppInfo::getPossibleCharacterName(), "Ann-Zoé");
    // VariableBook is shared, so the limit must not stay behind for other tests.
    VariableBook::init(XMLReader());
}

TEST_F(AppInfoTest, KeepsTheFirstUsableDeviceID) {
    start({{"platform", "2"}});
    auto& device = local<LocalDeviceKit>(services().device);
    // The ID is saved once chosen. Clearing the save state first forces a new choice, while a
    // plain getUID repeats the saved one.
    const auto firstID = [] {
        saveState().clear();
        return AppInfo::getUID();
    };
    device.vendor = "vendor";
    EXPECT_EQ(firstID(), "vendor");
    device.advertising = "00000000";
    EXPECT_EQ(AppInfo::getUID(), "vendor");
    // The new ID has 30 characters, so it is neither the vendor's, with 6, nor the advertising
    // one, with 8.
    EXPECT_EQ(firstID().size(), 30u);
    saveState().clear();
}

TEST_F(AppInfoTest, ThePublicGameRunsNoLocalKit) {
    for (const char* platform : {"1", "2", "4", "7"}) {
        start({{"platform", platform}, {"live", "true"}});
        const Services& kits = services();
        EXPECT_TRUE(kits.extensions.empty());
        for (Object* kit :
             std::initializer_list<Object*>{kits.adNetwork.get(), kits.social.get(), kits.steamworks.get(),
                                            kits.gamesServices.get(), kits.portalPage.get()})
            EXPECT_FALSE(dynamic_cast<LocalKit*>(kit)) << platform;
    }
}

TEST_F(AppInfoTest, ReadsTheNamesOfPlatforms) {
    EXPECT_EQ(AppInfo::getPlatformTypes("android,ios"), (std::vector{1, 2}));
    // Case is ignored but spaces are not trimmed, so " ios" is as unknown as "somethingelse".
    // Unknown names keep their place in the list as 0.
    EXPECT_EQ(AppInfo::getPlatformTypes("Steam,somethingelse, ios"), (std::vector{7, 0, 0}));
    EXPECT_TRUE(AppInfo::getPlatformTypes("").empty());
}

}  // namespace
