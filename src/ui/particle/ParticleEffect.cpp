#include "ui/particle/ParticleEffect.h"

#include <algorithm>

#include "model/utility/Random.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

// Whatever the settings say.
constexpr int MOST_PARTICLES = 500;
constexpr double LONGEST_MILLISECONDS = 60000;

double anyOf(const ParticleSettings::Range& range) {
    return Util::randomNumber(range.min, range.max);
}

}  // namespace

ParticleEffect::ParticleEffect(const ParticleSettings& settings, double speed) : _settings(settings), _speed(speed) {
    setMouseEnabled(false);
    addEventListener(Event::ADDED_TO_STAGE, this, &ParticleEffect::begin);
}

void ParticleEffect::begin() {
    removeEventListener(Event::ADDED_TO_STAGE, this, &ParticleEffect::begin);
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &ParticleEffect::onFrame);
    _last = RunClock::now();
    const ParticleSettings::Range spread{-_settings.spread, _settings.spread};
    const int count = Util::randomInt(int(_settings.particles.min), int(_settings.particles.max));
    for (int left = std::min(count, MOST_PARTICLES); left > 0; --left)
        _particles.push_back({.size = anyOf(_settings.size),
                              .duration = anyOf(_settings.duration),
                              .alpha = anyOf(_settings.alpha),
                              .velocity = {anyOf(_settings.velocityX), anyOf(_settings.velocityY)},
                              .position = {anyOf(spread), anyOf(spread)}});
}

void ParticleEffect::onFrame() {
    const std::int64_t now = RunClock::now();
    const double passed = double(now - _last) * _speed;
    _last = now;
    for (Particle& particle : _particles)
        move(particle, passed);
    // A duration that is no number ends at once.
    std::erase_if(_particles, [](const Particle& particle) {
        return !(particle.elapsed < std::min(particle.duration, LONGEST_MILLISECONDS));
    });
    clear();
    for (const Particle& particle : _particles)
        show(particle);
    if (!_particles.empty())
        return;
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &ParticleEffect::onFrame);
    Util::removeObject(this);
}

void ParticleEffect::move(Particle& particle, double milliseconds) const {
    const double steps = milliseconds / Screen::STAGE().frameRate();
    const double kept = std::max(0.0, 1 - _settings.dampening * steps);
    const auto along = [&](double Point::*axis) {
        particle.velocity.*axis *= kept;
        particle.fall.*axis += _settings.gravity.*axis * steps;
        particle.position.*axis += particle.velocity.*axis * steps + particle.fall.*axis;
    };
    along(&Point::x);
    along(&Point::y);
    particle.elapsed += milliseconds;
}

void ParticleEffect::show(const Particle& particle) {
    const double share = particle.elapsed / particle.duration, half = particle.size / 2;
    fillRectangle({particle.position.x - half, particle.position.y - half, particle.size, particle.size},
                  Util::interpolateColor(_settings.startColor, _settings.endColor, share),
                  particle.alpha * (1 - share));
}
