#pragma once

#include "model/audio/AudioManager.h"

namespace Util {

// Frees the sounds, which load again when they are next played. Called after a change of scene, never from a timer.
inline void runGarbageCollection() {
    AudioManager::clearLocalCache();
}

}  // namespace Util
