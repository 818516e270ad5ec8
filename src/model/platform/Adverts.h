// Rewarded adverts. Offer one only while AppInfo::adsAvailable() holds.
//
//   watchAd(this, {.context = AD_CONTEXT_TOWN, .completed = [this](int duration) { … }});
#pragma once

#include <functional>
#include <string>

class Object;

struct WatchAd {
    // Where the start is reported to analytics; empty for no report.
    std::string context = {};
    // Gets the milliseconds that the advert took.
    std::function<void(int duration)> completed = {};
    std::function<void()> abandoned = {};
};

// Plays an advert. While one is playing, a further owner gets its result too, and a second call of the same owner is
// ignored. One of the two callbacks follows, never within this call, unless `owner` is gone or the player has logged
// out. An advert that cannot start counts as abandoned; if it opens late after all, `completed` may still follow.
//
// So the owner stands for one reward: the window that offers it, which the callback may hold beyond its closing, or a
// LoginPart of that reward alone. Never me(), under which two rewards would count as one.
void watchAd(Object* owner, const WatchAd& watch);
