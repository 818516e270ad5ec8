#include "runtime/audio/AudioDevice.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <SDL_loadso.h>

#include <cstdlib>
#include <utility>

#include <SDL_hints.h>
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"

namespace {

// Two seconds ahead: longer than the program is ever busy with something else.
constexpr int BUFFERS = 8;
constexpr double BUFFER_SECONDS = 0.25;

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
std::vector<std::shared_ptr<Voice>> voices;

void ignore(const char*, int, const char*, int, const char*, ...) {}

// The audio libraries print their errors to the terminal. Our one log line is enough.
void silenceLibraries() {
    setenv("ALSOFT_LOGLEVEL", "0", 0);
    if (void* cards = SDL_LoadObject("libasound.so.2"))
        if (void* setHandler = SDL_LoadFunction(cards, "snd_lib_error_set_handler"))
            reinterpret_cast<int (*)(decltype(&ignore))>(setHandler)(ignore);
}

ALint get(unsigned source, ALenum property) {
    ALint value = 0;
    alGetSourcei(source, property, &value);
    return value;
}

}  // namespace

Voice::Voice(std::shared_ptr<const SoundFile> file, double begun, double volume, bool loop)
    : _file(std::move(file)),
      _reader(_file),
      _begun(begun),
      _loop(loop) {
    alGetError();
    alGenSources(1, &_source);
    if (alGetError() != AL_NO_ERROR) {  // the hardware plays all that it can
        _source = 0;
        return;
    }
    _freeBuffers.resize(BUFFERS);
    alGenBuffers(BUFFERS, _freeBuffers.data());
    setVolume(volume);
    rewind();
    queueNext();
    feed();
}

Voice::~Voice() {
    if (!_source)
        return;
    alSourceStop(_source);
    for (ALint count = get(_source, AL_BUFFERS_QUEUED); count > 0; --count)
        alSourceUnqueueBuffers(_source, 1, &_freeBuffers.emplace_back());
    alDeleteSources(1, &_source);
    alDeleteBuffers(ALsizei(_freeBuffers.size()), _freeBuffers.data());
}

void Voice::setVolume(double volume) {
    alSourcef(_source, AL_GAIN, float(volume));
}

bool Voice::feed() {
    if (_stopped || !_source)
        return false;
    bool silent = get(_source, AL_SOURCE_STATE) != AL_PLAYING;
    for (ALint count = get(_source, AL_BUFFERS_PROCESSED); count > 0; --count)
        alSourceUnqueueBuffers(_source, 1, &_freeBuffers.emplace_back());
    if (silent && _ended)
        return false;
    if (silent && _freeBuffers.size() == BUFFERS)
        rewind();
    // One piece at a time, so that no pass of the loop takes long.
    if (!_freeBuffers.empty() && !_ended)
        queueNext();
    if (silent)
        alSourcePlay(_source);
    return true;
}

void Voice::rewind() {
    _reader.seek(_file->place((double(RunClock::now()) - _begun) / 1000, _loop));
}

void Voice::queueNext() {
    std::vector<std::int16_t> samples = _reader.read(BUFFER_SECONDS);
    if (samples.empty() && _loop) {
        _reader.seek(_file->loopStart);
        samples = _reader.read(BUFFER_SECONDS);
    }
    if (samples.empty()) {
        _ended = true;
        return;
    }
    unsigned buffer = _freeBuffers.back();
    _freeBuffers.pop_back();
    alBufferData(buffer, _file->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 ALsizei(samples.size() * sizeof(std::int16_t)), _file->rate);
    alSourceQueueBuffers(_source, 1, &buffer);
}

void AudioDevice::open() {
    silenceLibraries();
#if defined(__IPHONEOS__) || defined(__ANDROID__)
    // Through SDL's output, which can be told to mix with other sound and to follow the silent switch.
    SDL_SetHint(SDL_HINT_AUDIO_CATEGORY, "ambient");
    setenv("ALSOFT_DRIVERS", "sdl2,", false);
#endif
    device = alcOpenDevice(nullptr);
    context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (!context || !alcMakeContextCurrent(context)) {
        warn("No sound: there is no device to play on");
        close();
    }
}

void AudioDevice::close() {
    voices.clear();
    alcMakeContextCurrent(nullptr);
    if (context)
        alcDestroyContext(std::exchange(context, nullptr));
    if (device)
        alcCloseDevice(std::exchange(device, nullptr));
}

std::weak_ptr<Voice> AudioDevice::play(const std::shared_ptr<const SoundFile>& file, double begun, double volume,
                                       bool loop) {
    return context ? voices.emplace_back(std::make_shared<Voice>(file, begun, volume, loop)) : nullptr;
}

void AudioDevice::run() {
    std::erase_if(voices, [](const std::shared_ptr<Voice>& voice) { return !voice->feed(); });
}
