#include "model/platform/Adverts.h"

// No advert can start yet.
void watchAd(Object* owner, const WatchAd& watch) {
    if (watch.abandoned)
        Timers::after(0, owner, watch.abandoned);
}
