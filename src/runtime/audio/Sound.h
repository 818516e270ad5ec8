// Sounds and music. Without a device everything runs silently, and ends when it would have ended.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "runtime/base/EventDispatcher.h"

class Voice;
struct SoundFile;

// An Ogg Vorbis file. Broken bytes give one line in the log that names the source, and silence of no length.
class Sound : public Object {
public:
    Sound(std::span<const std::uint8_t> ogg, const std::string& source);
    ~Sound() override;

    double seconds() const;

private:
    friend class SoundChannel;
    std::shared_ptr<const SoundFile> _file;
};

// One playback of a sound. Several may overlap. One that does not loop plays to its end even if nobody holds it.
class SoundChannel : public EventDispatcher {
public:
    // Sends Event::COMPLETE from the event loop when the sound ends. With `loop` it never ends: it continues without a
    // gap from its start, or from the file's loop point, as long as it is referenced.
    static Ref<SoundChannel> play(const Sound& sound, double startMilliseconds = 0, double volume = 1,
                                  bool loop = false);

    SoundChannel(std::shared_ptr<const SoundFile> file, double start, double volume, bool loop);
    ~SoundChannel() override;

    // Also stops its fades.
    void stop();
    bool playing() const { return _playing; }
    double position() const;  // in milliseconds
    double volume() const { return _volume; }
    void setVolume(double volume);

    // Sound plays only while the host has the device open.
    static void openDevice();
    static void closeDevice();
    // Refills the device's buffers. Called by the loop.
    static void run();

private:
    void end();

    std::shared_ptr<const SoundFile> _file;
    std::weak_ptr<Voice> _voice;
    double _begun;  // when the sound would have been at its beginning, on the run clock
    double _position = 0;
    double _volume;
    bool _loop;
    bool _playing = true;
};
