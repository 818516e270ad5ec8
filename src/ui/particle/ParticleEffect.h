// A burst of small squares that fly apart, fall and fade. It begins when it comes onto the stage, and leaves with its
// last square.
#pragma once

#include <cstdint>
#include <vector>

#include "runtime/display/Shape.h"

struct ParticleSettings {
    // Each square has its own value between the two, both included.
    struct Range {
        double min, max;
    };

    Color startColor = 0xFFFFCC, endColor = 0xFF0000;
    Range particles{10, 15};
    Range size{3, 7};
    // In milliseconds.
    Range duration{1000, 2000};
    Range alpha{0.6, 0.9};
    // In pixels for each frame or so.
    Range velocityX{-5, 5}, velocityY{-5, -20};
    Point gravity{0, 1};
    // How far from the middle they begin, each way.
    double spread = 10;
    // The share of their speed that they lose with each frame. They fall on.
    double dampening = 0;
};

class ParticleEffect : public Shape {
public:
    explicit ParticleEffect(const ParticleSettings& settings, double speed = 1);

private:
    struct Particle {
        double size, duration, alpha;
        Point velocity, position;
        double elapsed = 0;
        // What gravity has made of it so far.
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
