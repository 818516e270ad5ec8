// Three drawings, of which the pointer chooses one. Ordinary walks of the tree do not enter them.
#pragma once

#include <array>

#include "runtime/display/Sprite.h"

class Button : public Sprite {
public:
    enum State { UP, OVER, DOWN };

    Button();

    State state() const { return _state; }
    Sprite& drawing(State state) const { return *_drawings[state]; }

    Rectangle bounds() const override;
    Rectangle box() const override;
    bool hits(Point point) const override;
    void draw(Painter& painter) const override;

private:
    friend class Pointer;
    std::array<Ref<Sprite>, 3> _drawings;
    State _state = UP;
};
