// The kits of Android and iOS, on this machine.
#pragma once

#include <map>

#include "model/platform/Services.h"
#include "ui/platform/local/LocalKit.h"

struct LocalGameAnalytics : GameAnalytics, LocalKit {
    void report(const std::string& operation, const std::vector<std::string>& values) override {
        record(operation, values);
    }
};

// It has no ids unless it is given some, so that the device gets a random one.
struct LocalDeviceKit : DeviceKit, LocalKit {
    std::string androidID() const override { return android; }
    std::string advertisingID() const override { return advertising; }
    std::string vendorID() const override { return vendor; }
    void startTestReporter(const std::string& appToken) override { record("startTestReporter", {appToken}); }

    std::string android, advertising, vendor;
};

// Like the systems' own, it would keep two notifications of one id.
struct LocalMobileKit : MobileKit, LocalKit {
    struct Notification {
        int seconds;
        std::string title, text;
    };

    bool isSupported() const override { return true; }
    void registerForNotifications() override { record("registerForNotifications"); }
    void useDarkDialogTheme() override { record("useDarkDialogTheme"); }
    void setBadgeNumber(int number) override { record("setBadgeNumber", {std::to_string(number)}); }
    void scheduleNotification(int id, int seconds, const std::string& title, const std::string& text) override {
        scheduled.insert({id, {seconds, title, text}});
    }
    void cancelNotification(int id) override { scheduled.erase(id); }
    void cancelNotifications() override { scheduled.clear(); }

    std::multimap<int, Notification> scheduled;
};

// Without an app key, as on Android, it never has a video.
class LocalAdNetwork : public AdNetwork, public LocalKit {
public:
    void init(const std::string& appKey) override;
    void trackNetworkState() override { record("trackNetworkState"); }
    void setUserID(const std::string& id) override { record("setUserID", {id}); }
    bool isRewardedVideoAvailable() const override { return _available; }
    void showRewardedVideo() override;

private:
    bool _available = false;
};

struct LocalOfferwall : OfferwallNetwork, LocalKit {
    void showOfferwall() override { record("showOfferwall"); }
};

class LocalSocialKit : public SocialKit, public LocalKit {
public:
    bool isSupported() const override { return true; }
    void init(const std::string& appID) override { record("init", {appID}); }
    bool isAuthenticated() const override { return _authenticated; }
    void authenticate(const std::string& readPermission) override;
    std::string accessToken() const override { return _authenticated ? "local" : ""; }
    void logout() override { _authenticated = false; }

private:
    bool _authenticated = false;
};

// It has the achievements of the achievement book. A cancelled request signs the player out.
class LocalGamesServices : public GamesServices, public LocalKit {
public:
    bool isSupported() const override { return true; }
    void start(bool autoSignIn) override;
    bool isSignedIn() const override { return _signedIn; }
    void signIn() override;
    void loadAuthToken() override;
    std::string playerID() const override { return localUserID(); }
    std::string playerName() const override { return _signedIn ? USER_NAME : ""; }

    void loadAchievements(Object* owner, Loaded loaded) override;
    void setSteps(const std::string& id, int steps) override;
    void unlock(const std::string& id) override { record("unlock", {id}); }
    void reveal(const std::string& id) override { record("reveal", {id}); }
    void showAchievements() override { record("showAchievements"); }

    static constexpr const char* FAILURE = "The games services cannot be reached.";

private:
    // Sends `succeeded` with `text`, `failed` with the reason, or SIGNED_OUT.
    void request(GamesServicesEvent::Type succeeded, GamesServicesEvent::Type failed, const std::string& text);

    bool _signedIn = false;
    std::map<std::string, int> _steps;
};

// It has the achievements of the achievement book.
class LocalGameCenter : public GameCenter, public LocalKit {
public:
    bool isSupported() const override { return true; }
    bool isAuthenticated() const override { return _authenticated; }
    void authenticate() override;
    void loadAchievements(Object* owner, Loaded loaded) override;
    void reportAchievement(const std::string& id, double percent) override;
    void showAchievements() override { record("showAchievements"); }

private:
    bool _authenticated = false;
};
