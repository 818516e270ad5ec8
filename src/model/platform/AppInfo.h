// Facts about the running program: its platform and that platform's features, the user, and the server addresses.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class Object;

class AppInfo {
public:
    // The platform ids. They are stored in saved accounts and sent to the server.
    enum Platform {
        PLATFORM_LOCAL,
        PLATFORM_ANDROID,
        PLATFORM_IOS,
        PLATFORM_STANDALONE,
        PLATFORM_FERNWICK,  // the publisher's portal
        PLATFORM_FACEBOOK,
        PLATFORM_GOOGLE_PLAY,  // an account to log in with; the game never runs there
        PLATFORM_STEAM,
        PLATFORM_COUNT
    };

    // Takes the host's start parameters by their names, once for the whole run. A missing or empty one gets its default
    // from Settings.xml. Phones pass no platform; `system`, the operating system's name, tells which one it is.
    static void init(std::map<std::string, std::string> parameters, std::string_view system);
    // Forgets the parameters, so that a test can start on another platform.
    static void clear() { _state = {}; }

    static int platform() { return _state.platform; }
    static bool isMobile() { return is(MOBILE); }
    static bool isWeb() { return is(WEB); }
    static bool isDesktop() { return is(DESKTOP); }
    static bool resizable() { return is(DESKTOP); }
    static bool allowLogout() { return is(LOGOUT); }
    static bool allowAds() { return is(ADS); }
    static bool allowRatings() { return is(MOBILE); }
    static bool allowMonthCard() { return is(MONTH_CARD); }
    static bool allowKeycodes() { return is(KEYCODES); }
    // Whether achievements can be reported to the platform, and whether it can show its own list of them.
    static bool allowAchievements();
    static bool allowAchievementShowable();
    // Whether the device can show notifications while the game is closed.
    static bool allowAppNotifications();

    // Convert the names that data tables use, such as "android,ios", in any case. An unknown name gives PLATFORM_LOCAL.
    static int getPlatformType(std::string_view name);
    static std::vector<int> getPlatformTypes(std::string_view names);
    // The platform's display name.
    static std::string getPlatformName(int platform);

    // Returns the language that the player has chosen, else the device's.
    static std::string getLanguage();
    // Returns the operating system's name as it was at the first start.
    static std::string getSystem();
    // A unique id of this device, kept across runs.
    static std::string getUID();
    // How far the screen's notch reaches in from the left and, below 0, from the right.
    static double getLeftOffset();
    static double getRightOffset();

    // Whether this is the public game and not a test of it.
    static bool live() { return _state.live; }
    // The base address of everything that is downloaded to be seen or heard.
    static const std::string& contentUrl() { return _state.contentUrl; }
    // The address of the portal's own script.
    static const std::string& apiUrl() { return _state.apiUrl; }
    // The base address of the web services.
    static const std::string& phpUrl() { return _state.phpUrl; }

    // Empty except on phones.
    static const std::string& mobileVersion() { return _state.mobileVersion; }
    // Empty except on web platforms.
    static const std::string& webVersion() { return _state.webVersion; }
    static std::string getVersion();

    static std::string getServersURL() { return _state.serverUrl + "Servers.xml"; }
    static std::string getVersionURL() { return _state.phpUrl + "MobileVersion.xml"; }
    static std::string getWebVersionURL();
    // A URL for testing whether the network is up.
    static const std::string& getReachURL() { return _state.reachUrl; }
    // The address at which the social network signs who is playing.
    static const std::string& getIdentityURL() { return _state.identityUrl; }
    static std::string getPolicyUrl() { return _state.phpUrl + "crossdomain.xml"; }
    static std::string getIosValidateURL() { return _state.phpUrl + "mobile/IOSValidate.php/"; }
    static std::string getAndroidRequestOrderURL() { return _state.phpUrl + ORDERS + "commonPay.php/"; }
    static std::string getAndroidQueryOrderURL() { return _state.phpUrl + ORDERS + "queryOrder.php/"; }

    // The player's account on the platform.
    static const std::string& userID() { return _state.userID; }
    static const std::string& userToken() { return _state.userToken; }
    static const std::string& userEmail() { return _state.userEmail; }
    // Returns the user's name from the start parameters, else from the platform's service; empty for a guest.
    static std::string getUserName();
    // Returns the user's name without the letters, and the length, that a character's name cannot have.
    static std::string getPossibleCharacterName();
    // The token with which an account of another service logs in.
    static std::string getHashToken(const std::string& userID, const std::string& userName);
    static void setUserID(const std::string& id) { _state.userID = id; }
    static void setUserToken(const std::string& token) { _state.userToken = token; }
    static void setUserName(const std::string& name) { _state.userName = name; }
    // On Steam, replaces the user token with a fresh ticket. `done` runs in any case, perhaps at once, unless its owner
    // is gone.
    static void refreshUserToken(Object* owner, std::function<void()> done);

    // Whether there is an advert that the player could watch for a reward now.
    static bool adsAvailable();

    // Whether this version can no longer create accounts.
    static bool registerFlag() { return _state.registerFlag; }
    static void activateRegisterFlag() { _state.registerFlag = true; }

    // The developers' fast mode, and how much faster it is.
    static inline bool TESTING = false;
    static constexpr double TESTING_SPEED = 3;

private:
    static constexpr const char* ORDERS = "quillMarchPay/commonPay/";

    enum Trait { MOBILE = 1, WEB = 2, DESKTOP = 4, LOGOUT = 8, ADS = 16, MONTH_CARD = 32, KEYCODES = 64 };
    struct PlatformRow {
        std::string_view name;
        int traits;
    };
    static const PlatformRow PLATFORMS[PLATFORM_COUNT];
    static bool is(Trait trait) { return PLATFORMS[_state.platform].traits & trait; }

    struct State {
        bool initialised = false, live = false, registerFlag = false;
        int platform = PLATFORM_LOCAL;
        std::string system, serverUrl, contentUrl, phpUrl, apiUrl, reachUrl, identityUrl, webVersion, webVersionUrl,
            mobileVersion;
        std::string userID, userToken, userEmail, userName;
    };
    static State _state;
};
