// Plays rewarded adverts, from the advert network on iOS and from the portal's interface there. Windows use watchAd().
#pragma once

#include "events/ad/AdEvent.h"
#include "model/platform/Adverts.h"
#include "runtime/time/Timer.h"

namespace fernwick {
class PortalMtx;
}

// Sends an AdEvent for each result, and Event::CHANGE when an advert has become ready or is no longer.
class AdPlayer : public EventDispatcher {
public:
    // An advert that has not opened by then counts as abandoned.
    static constexpr double OPEN_LIMIT = 30000;

    ~AdPlayer() override { setMusicPaused(false); }

    // Starts the advert network on phones. Only the first call has an effect.
    void initAds();
    void adoptPortal(fernwick::PortalMtx& portal);
    // Marks adverts as unavailable, and asks the portal for new ones.
    void updateAds();
    bool ready() const { return _ready; }

    void watch(Object* owner, const WatchAd& watch);

private:
    // Returns whether this platform can play an advert.
    bool showAd();
    void setReady(bool ready);
    void setMusicPaused(bool paused);
    int elapsed() const;
    void onOpenLimit() { finish(AdEvent::AD_ABANDONED, elapsed()); }
    void finish(AdEvent::Type result, int duration);

    bool _started = false, _ready = false, _musicPaused = false;
    Weak<fernwick::PortalMtx> _portal;

    // The advert that is being waited for.
    bool _playing = false;
    // Whoever has asked for it, and the login in which that was.
    Tie _watcher, _login;
    WatchAd _watch;
    std::int64_t _startTime = 0;
    Ref<Timer> _openLimit;
};
