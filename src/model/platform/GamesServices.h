// The games-services kit of Android: a player's account and achievements. This base stands for a missing kit.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/base/EventDispatcher.h"

class GamesServicesEvent : public Event {
public:
    using Type = EventType<GamesServicesEvent>;
    static constexpr Type SIGN_IN_SUCCEEDED{"signInSucceeded"};
    static constexpr Type SIGN_IN_FAILED{"signInFailed"};
    static constexpr Type SIGNED_OUT{"signedOut"};
    static constexpr Type AUTH_TOKEN_LOADED{"authTokenLoaded"};
    static constexpr Type AUTH_TOKEN_FAILED{"authTokenFailed"};

    explicit GamesServicesEvent(Type type, std::string text = {}) : Event(type), text(std::move(text)) {}

    // The token that was loaded, or the reason of a failure.
    const std::string text;
};

class GamesServices : public EventDispatcher {
public:
    struct Achievement {
        std::string id;
        int currentSteps = 0, totalSteps = 0;
    };
    using Loaded = std::function<void(const std::vector<Achievement>&)>;

    virtual bool isSupported() const { return false; }
    virtual void start(bool /*autoSignIn*/) {}

    virtual bool isSignedIn() const { return false; }
    // Both are answered by a GamesServicesEvent.
    virtual void signIn() {}
    virtual void loadAuthToken() {}
    virtual std::string playerID() const { return {}; }
    virtual std::string playerName() const { return {}; }

    // The callback runs only when the load succeeds, and ends with its owner.
    virtual void loadAchievements(Object* /*owner*/, Loaded) {}
    virtual void setSteps(const std::string& /*id*/, int /*steps*/) {}
    virtual void unlock(const std::string& /*id*/) {}
    virtual void reveal(const std::string& /*id*/) {}
    virtual void showAchievements() {}
};
