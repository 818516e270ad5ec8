// How the squares of a burst look and move.
#pragma once

#include "runtime/display/Color.h"
#include "runtime/display/Geometry.h"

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
