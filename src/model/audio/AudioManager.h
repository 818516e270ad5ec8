// Plays everything that is heard: one track of music, and any number of sounds over it. The volumes are those of the
// settings; a sound that is switched off is not even fetched.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class MusicRef;
class SoundRef;

class AudioManager {
public:
    // Links that no row has are silent. A sound that must be fetched first is heard when it has come, once and at its
    // normal volume.
    static void playSoundLink(const std::string& link, double factor = 1);
    // Any sound of the pool.
    static void playSoundPoolLink(const std::string& link, double factor = 1);
    static void playSound(const Ref<SoundRef>& sound, double factor = 1);

    // The old track fades out while the new one comes.
    static void playMusicLink(const std::string& link, bool loop = true, bool fade = true, double position = 0);
    static void playMusic(const Ref<MusicRef>& music, bool loop = true, bool fade = true, double position = 0);
    static void stopMusic(bool fade = true);
    // In milliseconds from the track's beginning.
    static double getMusicPosition();

    // Silence, while the program is in the background or an advert plays. It holds until everybody who asked for it has
    // ended it.
    static void pauseMusic();
    static void unpauseMusic();
    static bool paused();
    // Gives the music its volume at once, after the settings have changed.
    static void updateVolume(double factor = 1);

    // Forgets what can be read from the program's own files again.
    static void clearLocalCache();
    // Back to the beginning, in silence.
    static void clear();
};
