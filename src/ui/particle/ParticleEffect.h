// A burst of small squares that fly apart, fall and fade. It begins when it comes onto the stage, and leaves with its
// last square.
#pragma once

#include <cstdint>
#include <vector>

#include "model/battle/ParticleSettings.h"
#include "runtime/display/Shape.h"

class ParticleEffect : public Shape {
public:
    explicit ParticleEffect(const ParticleSettings& settings, double speed = 1);

private:
    struct Particle {
        double size, duration, alpha;
        Point velocity, position;
        double elapsed = 0;
        // The downward speed gained from gravity.
        Point fall = {};
    };

    void begin();
    void onFrame();
    void move(Particle& particle, double milliseconds) const;
    void show(const Particle& particle);

    const ParticleSettings _settings;
    const double _speed;
    std::vector<Particle> _particles;
    std::int64_t _last = 0;
};
