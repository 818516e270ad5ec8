// Plays rewarded adverts: on iOS from the advert network, on the portal through its interface. The screens of the game
// call watchAd().
#pragma once

#include "model/platform/Adverts.h"
#include "runtime/base/EventDispatcher.h"
#include "runtime/time/Timer.h"

namespace fernwick {
class PortalMtx;
}

// Sends Event::CHANGE when an advert has become ready or is no longer.
class AdPlayer : public EventDispatcher {
public:
    // An advert that takes longer to open, or to end once it has opened, counts as abandoned, but brings its reward if
    // it is watched after all.
    static constexpr double OPEN_LIMIT = 30000, WATCH_LIMIT = 90000;

    ~AdPlayer() override { setMusicPaused(false); }

    // Starts the advert network on phones. Only the first call has an effect.
    void initAds();
    void adoptPortal(fernwick::PortalMtx& portal);
    // Marks adverts as unavailable, and asks the portal for new ones.
    void updateAds();
    bool ready() const { return _ready; }

    void watch(Object* owner, const WatchAd& watch);

private:
    // Whoever has asked for an advert.
    struct Watcher {
        Tie owner;
        WatchAd watch;
    };
    struct Watchers;

    // Returns whether this platform can play an advert.
    bool showAd();
    void setReady(bool ready);
    void setMusicPaused(bool paused);
    int elapsed() const;
    void waitFor(double milliseconds);
    void onOpened();
    void onLimit();
    void finish(bool completed, int duration);
    static void tell(const std::vector<Watcher>& watchers, bool completed, int duration);

    bool _started = false, _ready = false, _musicPaused = false;
    Weak<fernwick::PortalMtx> _portal;

    std::int64_t _startTime = 0;
    // Null while no advert is being waited for.
    Ref<Timer> _limit;
};
