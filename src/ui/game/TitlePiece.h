// The pieces of an animated title, which fly together: the game's own at the start, and that of a victory.
#pragma once

#include "runtime/display/Geometry.h"

class Sprite;

struct TitlePiece {
    // The part of the layout, which stands where the flight ends.
    const char* name;
    // Where it starts, seen from there, and at what scale.
    Point from;
    double scale;
    double seconds, delay;
    // A piece with a sound strikes: it comes at an even pace, and flashes when it lands.
    const char* sound = nullptr;
};

void fly(const Sprite& title, const TitlePiece& piece);
