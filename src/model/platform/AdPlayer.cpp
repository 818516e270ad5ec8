/*
 * Runs one advert at a time and passes its outcome to everyone who asked for it. watch starts a
 * timer and shows the advert; the network's or portal's events then lead to onOpened and finish,
 * or the timer leads to onLimit. _limit doubles as the sign that an advert is under way. The
 * watchers belong to the login, so results are told only while a character is logged in.
 */
#include "model/platform/AdPlayer.h"

#include <algorithm>

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "runtime/time/RunClock.h"

// They end with the login, as a reward for the character must, and keep their claim on an advert that opens too late
// until the next one is asked for.
struct AdPlayer::Watchers : LoginPart {
    void clear() override { all.clear(); }

    std::vector<Watcher> all;
};

void AdPlayer::initAds() {
    if (std::exchange(_started, true) || !AppInfo::isMobile())
        return;
    AdNetwork& network = *services().adNetwork;
    // All three events ask the network afresh, so a failed start also updates the state.
    for (const auto type : {AdNetwork::INITIALISED, AdNetwork::INITIALISATION_FAILED, AdNetwork::AVAILABILITY_CHANGED})
        network.on(type, this, [this, &network] { setReady(network.isRewardedVideoAvailable()); });
    network.addEventListener(AdNetwork::OPENED, this, &AdPlayer::onOpened);
    // A closed video counts as watched, however long it ran.
    network.on(AdNetwork::CLOSED, this, [this] { finish(true, 0); });
    network.on(AdNetwork::SHOW_FAILED, this, [this] { finish(false, 0); });
    // The listeners are in place before init, so that an event sent during the start is not
    // missed.
    guardKit([&] {
        network.init(AppInfo::platform() == AppInfo::PLATFORM_IOS ? settings("adverts")["iosAppKey"].text() : "");
        network.trackNetworkState();
        network.setUserID(AppInfo::getUID());
    });
}

void AdPlayer::adoptPortal(fernwick::PortalMtx& portal) {
    using fernwick::PortalMtx;
    _portal = &portal;
    portal.on(PortalMtx::ADS_AVAILABLE, this, [this] { setReady(true); });
    portal.on(PortalMtx::ADS_UNAVAILABLE, this, [this] { setReady(false); });
    portal.addEventListener(PortalMtx::AD_OPENED, this, &AdPlayer::onOpened);
    portal.on(PortalMtx::AD_COMPLETED, this, [this] { finish(true, elapsed()); });
    portal.on(PortalMtx::AD_ABANDONED, this, [this] { finish(false, elapsed()); });
    // Comes last, so that a portal that answers at once is already heard.
    updateAds();
}

void AdPlayer::updateAds() {
    // Set directly, without a CHANGE event; the portal's answer sends one through setReady.
    _ready = false;
    if (_portal)
        _portal->initializeIncentivizedAds();
}

void AdPlayer::watch(Object* owner, const WatchAd& watch) {
    std::vector<Watcher>& watchers = mine<Watchers>().all;
    // With no advert under way, these are leftovers of one that ran out of time. They lose their
    // claim here, or they would be rewarded for the new advert.
    if (!_limit)
        watchers.clear();
    if (std::ranges::any_of(watchers, [owner](const Watcher& other) { return other.owner.owner() == owner; }))
        return;
    watchers.push_back({Tie(owner), watch});
    // Joins the advert already under way, without a second start or report.
    if (_limit)
        return;
    _startTime = RunClock::now();
    if (!watch.context.empty())
        FernwickAnalytics::trackAdStart(watch.context, AD_TYPE_REWARDED_VIDEO);

    // The timer must exist before the advert is shown, because finish ignores a failure while
    // _limit is null.
    waitFor(OPEN_LIMIT);
    bool shown = false;
    guardKit([&] { shown = showAd(); });
    // The failure is left to the timer, so that abandoned is not called from within watch. _limit
    // may already be null if an event ended the wait during showAd.
    if (!shown && _limit)
        _limit->setDelay(0);
}

bool AdPlayer::showAd() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        services().adNetwork->showRewardedVideo();
    else if (_portal)
        _portal->showIncentivizedAd();
    else
        return false;
    return true;
}

void AdPlayer::setReady(bool ready) {
    _ready = ready;
    dispatchEvent(Event::CHANGE);
    if (loggedIn())
        me().dispatchEvent(CharacterEvent(CharacterEvent::AD_MILLISECONDS_CHANGE));
}

void AdPlayer::setMusicPaused(bool paused) {
    // Passes on real changes only, so each pause is matched by one unpause and the destructor's
    // call does nothing if music is playing.
    if (std::exchange(_musicPaused, paused) == paused)
        return;
    if (paused)
        AudioManager::pauseMusic();
    else
        AudioManager::unpauseMusic();
}

int AdPlayer::elapsed() const {
    // Counts from the request, so the time the advert took to open is included.
    return int(RunClock::now() - _startTime);
}

void AdPlayer::waitFor(double milliseconds) {
    _limit = make<Timer>(milliseconds, 1);
    _limit->addEventListener(Timer::TIMER, this, &AdPlayer::onLimit);
    _limit->start();
}

void AdPlayer::onOpened() {
    // Replaces the opening limit: an advert that opens after 10 s may run until 100 s after the
    // request.
    waitFor(WATCH_LIMIT);
    setMusicPaused(true);
}

void AdPlayer::onLimit() {
    setMusicPaused(false);
    _limit = nullptr;
    // Hands over a copy. The list itself stays for a late completion, and a callback may call
    // watch, which changes it. _limit is already null by then, so such a call starts a new advert.
    if (loggedIn())
        tell(std::vector(mine<Watchers>().all), false, elapsed());
}

// A result that nobody waits for, such as a repeated one, rewards nothing.
void AdPlayer::finish(bool completed, int duration) {
    setMusicPaused(false);
    // The exchange runs first, so the wait ends even when logged out. A failure counts only during
    // a wait, a completion also after it: an advert given up at 30 s and watched later still pays.
    // Emptying the list first means that a second completion finds nobody.
    if ((std::exchange(_limit, nullptr) || completed) && loggedIn())
        tell(std::exchange(mine<Watchers>().all, {}), completed, duration);
}

void AdPlayer::tell(const std::vector<Watcher>& watchers, bool completed, int duration) {
    for (const auto& [owner, watch] : watchers) {
        // Checked just before each call, since an earlier callback may have destroyed a later
        // owner.
        if (!owner.holds())
            continue;
        if (completed && watch.completed)
            watch.completed(duration);
        else if (!completed && watch.abandoned)
            watch.abandoned();
    }
}

void watchAd(Object* owner, const WatchAd& watch) {
    services().ads->watch(owner, watch);
}
