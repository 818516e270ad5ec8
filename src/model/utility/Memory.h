// Frees cached data that can be loaded again. Called after a change of scene, never from a timer.
#pragma once

#include "model/audio/AudioManager.h"

namespace Util {

inline void runGarbageCollection() {
    AudioManager::clearLocalCache();
}

}  // namespace Util
