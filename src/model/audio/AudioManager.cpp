/*
 * Plays music and sounds through one Speaker, which holds the current track, its channel and the
 * number of open pauses. playMusic() stops the old track and stores the request, then startMusic()
 * opens the channel, at once or when the file has come. A fade-out keeps its own hold on the old
 * channel, so it overlaps the new track's fade-in. Sounds are started and not kept; one that is
 * not loaded yet comes back through onSoundLoaded(). Pauses, settings and sounds that lower the
 * music act on it through updateVolume().
 */
#include "model/audio/AudioManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/platform/Log.h"
#include "runtime/time/PropertyTween.h"

namespace {

constexpr double FADE_SECONDS = 5;

void fadeTo(SoundChannel& channel, double volume, std::function<void()> complete = {}) {
    PropertyTween::number<&SoundChannel::volume, &SoundChannel::setVolume>(&channel, FADE_SECONDS, volume,
                                                                           {.complete = std::move(complete)});
}

struct Speaker : Object {
    void onSoundLoaded(const Event& event);
    void startMusic();
    double musicVolume() const;

    Ref<MusicRef> music;
    Ref<SoundChannel> channel;
    // How the present track was asked for.
    bool loop = true, fade = true;
    double position = 0;
    int pauses = 0;
};

// Never destroyed: what it plays could no longer be stopped in good order.
Speaker& speaker = *make<Speaker>().detach();

void Speaker::onSoundLoaded(const Event& event) {
    SoundRef* sound = static_cast<SoundRef*>(event.target());
    sound->removeEventListener(Event::COMPLETE, this, &Speaker::onSoundLoaded);
    // A load that fails without the file being known as missing leaves loaded() false, so without
    // this test playSound() would start loading again each time.
    if (sound->sound())
        AudioManager::playSound(sound);
}

double Speaker::musicVolume() const {
    return pauses > 0 ? 0 : saveState().musicVolume() * music->volume;
}

void Speaker::startMusic() {
    music->removeEventListener(Event::COMPLETE, this, &Speaker::startMusic);
    if (!music->sound())
        return;
    // During a pause the track starts silently and without a tween, since musicVolume() is 0 then;
    // unpauseMusic() later raises it through updateVolume().
    const bool fadeIn = fade && pauses == 0;
    channel = SoundChannel::play(*music->sound(), position, fadeIn ? 0 : musicVolume(), loop);
    if (fadeIn)
        fadeTo(*channel, musicVolume());
}

}  // namespace

void AudioManager::playSoundLink(const std::string& link, double factor) {
    playSound(SoundBook::lookup(link), factor);
}

void AudioManager::playSoundPoolLink(const std::string& link, double factor) {
    if (const Ref<SoundPoolRef> pool = SoundBook::lookupPoolLink(link))
        playSound(pool->getRandomSound(), factor);
}

void AudioManager::playSound(const Ref<SoundRef>& sound, double factor) {
    const double volume = saveState().soundVolume() * factor;
    if (!sound || volume <= 0 || speaker.pauses > 0)
        return;
    if (!sound->loaded()) {
        sound->addEventListener(Event::COMPLETE, &speaker, &Speaker::onSoundLoaded);
        return sound->load();
    }
    if (!sound->sound())
        return;
    // Lowers the music for the length of the sound: with a setting of 0.5, a track volume of 1 and
    // a sound's musicVolume of 0.3 it plays at 0.15, then returns to 0.5.
    if (sound->musicVolume != 1 && sound->duration() > 0) {
        updateVolume(sound->musicVolume);
        DelayFunction::delay(sound->duration(), &speaker, [] { updateVolume(); });
    }
    SoundChannel::play(*sound->sound(), 0, volume * sound->volume);
}

void AudioManager::playMusicLink(const std::string& link, bool loop, bool fade, double position) {
    playMusic(MusicBook::lookup(link), loop, fade, position);
}

void AudioManager::playMusic(const Ref<MusicRef>& music, bool loop, bool fade, double position) {
    stopMusic();
    trace(music ? fmt::format("music: {} from {:.0f} s", music->link, position / 1000) : "music: none");
    if (!music)
        return;
    // Stored before loading, because startMusic() takes no arguments and reads these fields when
    // the file arrives.
    speaker.music = music;
    speaker.loop = loop;
    speaker.fade = fade;
    speaker.position = position;
    if (music->loaded())
        return speaker.startMusic();
    music->addEventListener(Event::COMPLETE, &speaker, &Speaker::startMusic);
    music->load();
}

void AudioManager::stopMusic(bool fade) {
    if (speaker.music)  // it may still be loading
        speaker.music->removeEventListener(Event::COMPLETE, &speaker, &Speaker::startMusic);
    // Taken out of the Speaker, so that updateVolume() cannot break off the fade-out; the
    // callback's copy keeps the channel until it is stopped.
    const Ref<SoundChannel> channel = std::exchange(speaker.channel, nullptr);
    if (!channel)
        return;
    trace("music: " + speaker.music->link + " stops");
    if (fade)
        fadeTo(*channel, 0, [=] { channel->stop(); });
    else
        channel->stop();
}

double AudioManager::getMusicPosition() {
    return speaker.channel ? speaker.channel->position() : 0;
}

void AudioManager::pauseMusic() {
    ++speaker.pauses;
    updateVolume();
}

void AudioManager::unpauseMusic() {
    // Held at 0 or above: from -1, the next pauseMusic() would only reach 0 and mute nothing.
    speaker.pauses = std::max(0, speaker.pauses - 1);
    updateVolume();
}

bool AudioManager::paused() {
    return speaker.pauses > 0;
}

void AudioManager::updateVolume(double factor) {
    if (!speaker.channel)
        return;
    // A fade still running would overwrite the volume set below.
    PropertyTween::stop(speaker.channel.get());
    speaker.channel->setVolume(speaker.musicVolume() * factor);
}

void AudioManager::clearLocalCache() {
    AudioRef::releaseLocal();
}

void AudioManager::clear() {
    // Comes before `music` is cleared, because stopMusic() needs the track to remove its listener
    // and to write the log.
    stopMusic(false);
    cancelCallbacks(&speaker);
    speaker.music = nullptr;
    speaker.pauses = 0;
}
