/*
 * Works out once, from the host's parameters and the system's name, where the game runs, and
 * answers questions about it from then on. init fills _state and must precede the other calls,
 * since the platform chosen there picks the row of PLATFORMS that decides each feature. Names,
 * language and device id are gathered on demand from the saved state and the platform's services.
 * What must not change between runs, the device id and the system's name, is written to the saved
 * state when first found.
 */
#include "model/platform/AppInfo.h"

#include <algorithm>
#include <stdexcept>

#include "com/fernwick/FernwickAPI.h"
#include "extensions/ServerExtension.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "model/utility/Parse.h"
#include "model/utility/Random.h"
#include "model/utility/SaveState.h"
#include "model/utility/Strings.h"
#include "model/variable/VariableBook.h"
#include "runtime/platform/Application.h"
#include "runtime/text/Hex.h"
#include "runtime/text/Utf.h"

namespace {

constexpr const char* DEFAULT_LANGUAGE = "zh";
constexpr const char* GUEST = "guest";
// Some devices report this in place of an id; getUID treats it as none.
constexpr const char* NO_DEVICE_ID = "00000000";
constexpr double NOTCH = 35;

// Of the phones with a notch, by the length of their screens in pixels.
bool hasNotch() {
    if (AppInfo::platform() != AppInfo::PLATFORM_IOS)
        return false;
    const Point screen = Application::current().screenResolution();
    // Taking the longer side makes the test work in portrait and landscape alike.
    return std::max(screen.x, screen.y) == 2436;
}

// The first id that the device or the publisher's SDK has; empty if neither has one.
std::string findDeviceID() {
    const DeviceKit& device = *services().device;
    // The order is the preference. The search stops at the first id that is not empty, even if
    // that is NO_DEVICE_ID.
    for (const std::string& id : {device.androidID(), device.advertisingID(), device.vendorID(),
                                  getFernwickAutoProperty("android_id"), getFernwickAutoProperty("player_id")})
        if (!id.empty())
            return id;
    return {};
}

}  // namespace

AppInfo::State AppInfo::_state;

// Indexed by the Platform enum, so the rows must keep its order. The names are those that data
// tables use, matched by getPlatformType.
const AppInfo::PlatformRow AppInfo::PLATFORMS[PLATFORM_COUNT] = {
    {"local", DESKTOP | LOGOUT | MONTH_CARD | KEYCODES},
    {"android", MOBILE | LOGOUT | ADS | MONTH_CARD},
    {"ios", MOBILE | LOGOUT | ADS | MONTH_CARD},
    {"standalone", WEB | LOGOUT | KEYCODES},
    {"fernwick", WEB | ADS | KEYCODES},
    {"facebook", WEB | KEYCODES},
    {"googleplay", LOGOUT},
    {"steam", DESKTOP | KEYCODES},
};

// Takes the map by value, because reading a missing name with [] inserts an empty entry.
void AppInfo::init(std::map<std::string, std::string> parameters, std::string_view system) {
    if (_state.initialised)
        throw std::logic_error("AppInfo has already been initiated!");
    // Chooses the block of Settings.xml that supplies missing addresses. Those given by the host
    // are kept.
    const bool live = Util::isWord(parameters["live"], "true");
    for (const char* address : {"contentUrl", "phpUrl", "reachUrl", "identityUrl"})
        if (parameters[address].empty())
            parameters[address] = settings(live ? "live" : "test")[address].text();

    int platform = Util::parseInteger(parameters["platform"]);
    // Keeps the number a valid index into PLATFORMS; 8, for example, becomes PLATFORM_LOCAL.
    if (platform < 0 || platform >= PLATFORM_COUNT)
        platform = PLATFORM_LOCAL;
    const int phone = system.find("Android") != system.npos ? PLATFORM_ANDROID
                      : system.find("iOS") != system.npos   ? PLATFORM_IOS
                                                            : PLATFORM_LOCAL;
    // The system's name counts only if the host named no other platform: 3 on an Android device
    // stays PLATFORM_STANDALONE.
    const bool onPhone = platform == PLATFORM_LOCAL && phone != PLATFORM_LOCAL;
    if (onPhone)
        platform = phone;
    // Packages from a store know no address of their own for the list of worlds.
    if (onPhone || platform == PLATFORM_STEAM)
        parameters["serverUrl"] = parameters["phpUrl"];

    // Reads the table directly, since isMobile would still see the old _state.
    const bool mobile = PLATFORMS[platform].traits & MOBILE;
    // Replaces the whole state, so whatever is not named here, such as registerFlag, returns to
    // its default. The initialisers must follow the order of the members in State.
    _state = {.initialised = true,
              .live = live,
              .platform = platform,
              .system = std::string(system),
              .serverUrl = parameters["serverUrl"],
              .contentUrl = parameters["contentUrl"],
              .phpUrl = parameters["phpUrl"],
              .apiUrl = parameters["apiUrl"],
              .reachUrl = parameters["reachUrl"],
              .identityUrl = parameters["identityUrl"],
              .webVersion = parameters["swfVersion"],
              .webVersionUrl = parameters["swfVersionUrl"],
              .mobileVersion = mobile ? settings("application")["version"].text() : "",
              .userID = parameters["userID"],
              .userToken = parameters["userToken"],
              .userEmail = parameters["userEmail"],
              .userName = parameters["userName"]};
    // Must follow the assignment, so that services can already ask for the platform.
    resetServices();
}

std::string AppInfo::getLanguage() {
    const std::string chosen = saveState().language();
    const std::string spoken = Util::languageOf(Application::locale());
    // The device's language is not saved, so a change of it takes effect until the player chooses
    // one.
    return !chosen.empty() ? chosen : !spoken.empty() ? spoken : DEFAULT_LANGUAGE;
}

std::string AppInfo::getSystem() {
    if (saveState().system().empty()) {
        // The publisher's SDK is asked first; the name passed to init is the fallback.
        const std::string deviceType = fernApiAvailable() ? getFernwickAutoProperty("device_type") : "";
        saveState().setSystem(deviceType.empty() ? _state.system : deviceType);
    }
    return saveState().system();
}

std::string AppInfo::getUID() {
    if (saveState().uid().empty()) {
        const std::string id = findDeviceID();
        // Saved at once, because a random id would otherwise differ at each call.
        saveState().setUid(id.empty() || id == NO_DEVICE_ID ? Util::randomString() : id);
    }
    return saveState().uid();
}

double AppInfo::getLeftOffset() {
    // The notch is on one side at a time, so at most one of the two offsets differs from 0: 35
    // here, or -35 on the right when the device is upside down.
    return hasNotch() && !Application::current().upsideDown() ? NOTCH : 0;
}

double AppInfo::getRightOffset() {
    return hasNotch() && Application::current().upsideDown() ? -NOTCH : 0;
}

std::string AppInfo::getUserName() {
    // A name from the start parameters is returned as it is, without the check for a guest below.
    if (!_state.userName.empty())
        return _state.userName;
    const GamesServices& games = *services().gamesServices;
    const fernwick::Services* publisher = fernApi() ? fernApi()->services() : nullptr;
    // The first usable name wins. The publisher and Steam may be absent, hence the null checks.
    for (const std::string& name :
         {games.isSignedIn() ? games.playerName() : "", publisher ? publisher->getUsername() : "",
          steamAPI() ? steamAPI()->personaName() : ""})
        if (!name.empty() && !Util::isWord(name, GUEST))
            return name;
    return {};
}

std::string AppInfo::getPossibleCharacterName() {
    // Strips before cutting, so that forbidden letters do not use up the permitted length, which
    // is counted in UTF-16 units.
    return utf16Prefix(Util::getStrippedNameString(getUserName()), VariableBook::characterNameLength());
}

std::string AppInfo::getHashToken(const std::string& userID, const std::string& userName) {
    return ServerExtension::generateHash(userID + userName);
}

void AppInfo::refreshUserToken(Object* owner, std::function<void()> done) {
    // Without Steam, done runs within this call, so a caller must have finished its own
    // preparations.
    if (!steamAPI())
        return done();
    steamAPI()->getAuthSessionTicket(owner, [done](const std::string& ticket) {
        // Without a ticket the old token stays, and done runs all the same. The ticket is raw
        // bytes, hence the conversion to hex.
        if (!ticket.empty())
            setUserToken(Util::bytesToHex(ticket));
        done();
    });
}

bool AppInfo::allowAchievements() {
    // Steam can be sent achievements but does not count as able to show them, so it appears only
    // here.
    return allowAchievementShowable() || (platform() == PLATFORM_STEAM && services().steamworks->isReady());
}

bool AppInfo::allowAchievementShowable() {
    // Android needs a player who is signed in; on iOS support by the device is enough.
    return (platform() == PLATFORM_ANDROID && services().gamesServices->isSignedIn()) ||
           (platform() == PLATFORM_IOS && services().gameCenter->isSupported());
}

bool AppInfo::allowAppNotifications() {
    return isMobile() && services().mobileKit->isSupported();
}

bool AppInfo::adsAvailable() {
    // An advert being ready is not enough: the switch in the game's variables can turn the offer
    // off.
    return services().ads->ready() && VariableBook::adRootSwitch();
}

int AppInfo::getPlatformType(std::string_view name) {
    for (int platform = 0; platform < PLATFORM_COUNT; ++platform)
        if (Util::isWord(name, PLATFORMS[platform].name))
            return platform;
    // A caller cannot tell an unknown name from "local".
    return PLATFORM_LOCAL;
}

std::vector<int> AppInfo::getPlatformTypes(std::string_view names) {
    std::vector<int> platforms;
    // Gives one entry for each name, in order and with repeats: "steam,ios" becomes {7, 2}.
    for (const std::string& name : Util::getStringVectorFromString(names))
        platforms.push_back(getPlatformType(name));
    return platforms;
}

std::string AppInfo::getPlatformName(int platform) {
    // The text's key is built from the number, so renumbering the enum would also mix up the
    // display names.
    return numberedText(lang::PLATFORM_PREFIX, platform, lang::PLATFORM_SUFFIX_NAME);
}

std::string AppInfo::getVersion() {
    // A web version of 57 reads as 1.0.57, while phones show the version from Settings.xml
    // unchanged.
    return isMobile() ? _state.mobileVersion : "1.0." + _state.webVersion;
}

std::string AppInfo::getWebVersionURL() {
    // An address given by the host wins. Otherwise the file name is appended without a slash, so
    // phpUrl must end in one.
    return _state.webVersionUrl.empty() ? _state.phpUrl + "SwfVersion.txt" : _state.webVersionUrl;
}
