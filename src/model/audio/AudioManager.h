// Plays one music track and any number of sounds. Volumes come from the settings; while sound is off, no sound is
// downloaded.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class MusicRef;
class SoundRef;

class AudioManager {
public:
    // Unknown links are silent. A sound that must be downloaded first plays on arrival, once and at its normal volume.
    static void playSoundLink(const std::string& link, double factor = 1);
    // Plays a random sound of the pool.
    static void playSoundPoolLink(const std::string& link, double factor = 1);
    static void playSound(const Ref<SoundRef>& sound, double factor = 1);

    // Cross-fades from the current track.
    static void playMusicLink(const std::string& link, bool loop = true, bool fade = true, double position = 0);
    static void playMusic(const Ref<MusicRef>& music, bool loop = true, bool fade = true, double position = 0);
    static void stopMusic(bool fade = true);
    // Returns the milliseconds since the track's beginning.
    static double getMusicPosition();

    // Mute all audio, as while an advert plays. It stays muted until each pause has been taken back.
    static void pauseMusic();
    static void unpauseMusic();
    static bool paused();
    // Gives the music its volume at once, after the settings have changed.
    static void updateVolume(double factor = 1);

    // Frees the packaged audio, which can be read again.
    static void clearLocalCache();
    // Stops everything and returns to the initial state.
    static void clear();
};
