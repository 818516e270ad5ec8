// Sounds and music. Without a device everything runs silently, and ends when it would have ended.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "runtime/base/EventDispatcher.h"

struct Samples;

// A decoded file. Broken bytes give one line in the log that names the source, and silence of no length.
class Sound : public Object {
public:
    Sound(std::span<const std::uint8_t> ogg, const std::string& source);
    ~Sound() override;

    double seconds() const;

private:
    friend class SoundChannel;
    std::shared_ptr<const Samples> _samples;
};

// One playing of a sound. Many may overlap, also of the same sound.
class SoundChannel : public EventDispatcher {
public:
    // Event::COMPLETE comes from the loop when the sound has come to its end.
    static Ref<SoundChannel> play(const Sound& sound, double startMilliseconds = 0, double volume = 1);

    ~SoundChannel() override;

    void stop();
    bool playing() const;
    double position() const;  // in milliseconds
    double volume() const { return _volume; }
    void setVolume(double volume);

    // Sends what has ended. The loop calls it.
    static void run();

private:
    friend class AudioDevice;
    SoundChannel() = default;
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);

    struct Voice;
    std::shared_ptr<Voice> _voice;
    double _volume = 1;
};
