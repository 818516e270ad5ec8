// Lets go of what can be had again. Called when a scene has changed, never by a clock.
#pragma once

#include "model/audio/AudioManager.h"

namespace Util {

inline void runGarbageCollection() {
    AudioManager::clearLocalCache();
}

}  // namespace Util
