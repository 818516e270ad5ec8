/*
 * Imitates the advert network, the social login and the two achievement services. A request that
 * can fail goes through LocalKit's answer, whose outcome decides how it ends. Where a state flag
 * changes and an event follows, the flag is set first, so that a listener that asks the kit finds
 * the new state.
 */
#include "ui/platform/local/LocalPhoneKits.h"

#include "model/achievement/AchievementBook.h"
#include "ui/platform/LocalAdvertWindow.h"

void LocalAdNetwork::init(const std::string& appKey) {
    record("init", {appKey});
    // An empty key fails even when the outcome is SUCCEED.
    answer(this, [this, hasKey = !appKey.empty()](Outcome result) {
        _available = hasKey && result == SUCCEED;
        dispatchEvent(_available ? INITIALISED : INITIALISATION_FAILED);
    });
}

void LocalAdNetwork::showRewardedVideo() {
    record("showRewardedVideo");
    answer(this, [this](Outcome result) {
        // Availability is tested when the answer comes, not at the call. CANCEL counts as a
        // failure here, like FAIL.
        if (!_available || result != SUCCEED)
            return dispatchEvent(SHOW_FAILED);
        dispatchEvent(OPENED);
        // CLOSED is sent whether the advert ran out or was closed early, since the result is
        // dropped.
        showLocalAdvert(this, [this](bool) { dispatchEvent(CLOSED); });
    });
}

void LocalSocialKit::authenticate(const std::string& readPermission) {
    record("authenticate", {readPermission});
    answer(this, [this](Outcome result) {
        // A cancelled or failed login also ends an earlier authentication.
        _authenticated = result == SUCCEED;
        dispatchEvent(result == SUCCEED ? LOGGED_IN : result == CANCEL ? LOGIN_CANCELLED : LOGIN_FAILED);
    });
}

void LocalGamesServices::start(bool autoSignIn) {
    record("start", {fmt::to_string(autoSignIn)});
    if (autoSignIn)
        signIn();
}

void LocalGamesServices::signIn() {
    record("signIn");
    request(GamesServicesEvent::SIGN_IN_SUCCEEDED, GamesServicesEvent::SIGN_IN_FAILED, {});
}

void LocalGamesServices::loadAuthToken() {
    record("loadAuthToken");
    request(GamesServicesEvent::AUTH_TOKEN_LOADED, GamesServicesEvent::AUTH_TOKEN_FAILED, "local");
}

void LocalGamesServices::request(GamesServicesEvent::Type succeeded, GamesServicesEvent::Type failed,
                                 const std::string& text) {
    // FAIL sends the failure event and leaves the sign-in state as it was. SUCCEED marks the
    // player as signed in, even if the request was for a token, and CANCEL signs the player out.
    answer(this, [=, this](Outcome result) {
        if (result == FAIL)
            return dispatchEvent(GamesServicesEvent(failed, FAILURE));
        _signedIn = result == SUCCEED;
        dispatchEvent(_signedIn ? GamesServicesEvent(succeeded, text)
                                : GamesServicesEvent(GamesServicesEvent::SIGNED_OUT));
    });
}

void LocalGamesServices::loadAchievements(Object* owner, Loaded loaded) {
    std::vector<Achievement> list;
    // The steps are read now, not when the answer comes. An achievement without steps so far gets
    // an entry of 0 in _steps.
    for (const auto& ref : AchievementBook::rows())
        list.push_back({ref->achievementID, _steps[ref->achievementID], ref->value});
    // The timer belongs to the caller's object, not to the kit. If the outcome is not SUCCEED,
    // `loaded` is not called at all.
    answer(owner, [=](Outcome result) {
        if (result == SUCCEED)
            loaded(list);
    });
}

void LocalGamesServices::setSteps(const std::string& id, int steps) {
    record("setSteps", {id, std::to_string(steps)});
    // The count replaces the old one: 3 and then 5 gives 5, not 8.
    _steps[id] = steps;
}

void LocalGameCenter::authenticate() {
    record("authenticate");
    // No event is sent, so the result shows only in isAuthenticated().
    answer(this, [this](Outcome result) { _authenticated = result == SUCCEED; });
}

// Passes on the id of each achievement in the book, whatever has been reported.
void LocalGameCenter::loadAchievements(Object* owner, Loaded loaded) {
    std::vector<std::string> ids;
    for (const auto& ref : AchievementBook::rows())
        ids.push_back(ref->achievementID);
    answer(owner, [=](Outcome result) {
        if (result == SUCCEED)
            loaded(ids);
    });
}

void LocalGameCenter::reportAchievement(const std::string& id, double percent) {
    // The percentage goes into the record only and does not change what loadAchievements returns.
    record("reportAchievement", {id, fmt::to_string(percent)});
}
