#include "model/audio/AudioManager.h"

#include <algorithm>

#include "Main.h"
#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/time/PropertyTween.h"

namespace {

constexpr double FADE_SECONDS = 5;

void fadeTo(SoundChannel& channel, double volume, std::function<void()> complete = {}) {
    PropertyTween::number<&SoundChannel::volume, &SoundChannel::setVolume>(&channel, FADE_SECONDS, volume,
                                                                           {.complete = std::move(complete)});
}

struct Player : Object {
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
Player& player = **new Ref(make<Player>());

void Player::onSoundLoaded(const Event& event) {
    SoundRef* sound = static_cast<SoundRef*>(event.target());
    sound->removeEventListener(Event::COMPLETE, this, &Player::onSoundLoaded);
    AudioManager::playSound(sound);
}

double Player::musicVolume() const {
    return pauses > 0 ? 0 : Main::SAVE_STATE().musicVolume() * music->volume;
}

void Player::startMusic() {
    music->removeEventListener(Event::COMPLETE, this, &Player::startMusic);
    if (!music->sound())
        return;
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
    const double volume = Main::SAVE_STATE().soundVolume() * factor;
    if (!sound || volume <= 0 || player.pauses > 0)
        return;
    if (!sound->loaded()) {
        sound->addEventListener(Event::COMPLETE, &player, &Player::onSoundLoaded);
        return sound->load();
    }
    if (!sound->sound())
        return;
    if (sound->musicVolume != 1 && sound->duration() > 0) {
        updateVolume(sound->musicVolume);
        DelayFunction::delay(sound->duration(), &player, [] { updateVolume(); });
    }
    SoundChannel::play(*sound->sound(), 0, volume * sound->volume);
}

void AudioManager::playMusicLink(const std::string& link, bool loop, bool fade, double position) {
    playMusic(MusicBook::lookup(link), loop, fade, position);
}

void AudioManager::playMusic(const Ref<MusicRef>& music, bool loop, bool fade, double position) {
    stopMusic();
    if (player.music)
        player.music->removeEventListener(Event::COMPLETE, &player, &Player::startMusic);
    if (!music)
        return;
    player.music = music;
    player.loop = loop;
    player.fade = fade;
    player.position = position;
    if (music->loaded())
        return player.startMusic();
    music->addEventListener(Event::COMPLETE, &player, &Player::startMusic);
    music->load();
}

void AudioManager::stopMusic(bool fade) {
    const Ref<SoundChannel> channel = std::exchange(player.channel, nullptr);
    if (!channel)
        return;
    if (fade)
        fadeTo(*channel, 0, [=] { channel->stop(); });
    else
        channel->stop();
}

double AudioManager::getMusicPosition() {
    return player.channel ? player.channel->position() : 0;
}

void AudioManager::pauseMusic() {
    ++player.pauses;
    updateVolume();
}

void AudioManager::unpauseMusic() {
    player.pauses = std::max(0, player.pauses - 1);
    updateVolume();
}

void AudioManager::updateVolume(double factor) {
    if (!player.channel)
        return;
    PropertyTween::stop(player.channel.get());
    player.channel->setVolume(player.musicVolume() * factor);
}

void AudioManager::clearLocalCache() {
    for (const Ref<SoundRef>& sound : SoundBook::rows())
        if (sound)
            sound->releaseLocal();
    for (const Ref<MusicRef>& music : MusicBook::rows())
        if (music)
            music->releaseLocal();
}

void AudioManager::clear() {
    stopMusic(false);
    cancelCallbacks(&player);
    player.music = nullptr;
    player.pauses = 0;
}
