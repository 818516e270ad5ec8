#include "runtime/audio/Sound.h"

#include <algorithm>

#include "runtime/audio/AudioDevice.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

Sound::Sound(std::span<const std::uint8_t> ogg, const std::string& source) : _file(SoundFile::open(ogg, source)) {}

Sound::~Sound() = default;

double Sound::seconds() const {
    return _file ? _file->seconds : 0;
}

Ref<SoundChannel> SoundChannel::play(const Sound& sound, double startMilliseconds, double volume, bool loop) {
    Ref<SoundChannel> channel = make<SoundChannel>(sound._file, startMilliseconds, volume, loop);
    if (!loop)
        Timers::after(1000 * sound.seconds() - startMilliseconds, channel.get(), [channel] { channel->end(); });
    return channel;
}

SoundChannel::SoundChannel(std::shared_ptr<const SoundFile> file, double start, double volume, bool loop)
    : _file(std::move(file)),
      _begun(double(RunClock::now()) - std::max(0.0, start)),
      _volume(volume),
      _loop(loop) {
    if (_file)
        _voice = AudioDevice::play(_file, _begun, volume, loop);
}

SoundChannel::~SoundChannel() {
    if (_loop)
        stop();
}

void SoundChannel::stop() {
    if (!_playing)
        return;
    _position = position();
    _playing = false;
    if (std::shared_ptr<Voice> voice = _voice.lock())
        voice->stop();
    cancelCallbacks(this);
}

double SoundChannel::position() const {
    return _playing && _file ? 1000 * _file->place((double(RunClock::now()) - _begun) / 1000, _loop) : _position;
}

void SoundChannel::setVolume(double volume) {
    _volume = volume;
    if (std::shared_ptr<Voice> voice = _voice.lock())
        voice->setVolume(volume);
}

void SoundChannel::end() {
    // The device may still have its last moments to play.
    _position = position();
    _playing = false;
    dispatchEvent(Event::COMPLETE);
}

void SoundChannel::openDevice() {
    AudioDevice::open();
}

void SoundChannel::closeDevice() {
    AudioDevice::close();
}

void SoundChannel::run() {
    AudioDevice::run();
}
