// A button with three drawings, chosen by the pointer's state. Ordinary tree walks do not enter them. Bounds and hit
// tests use the UP drawing, so that hovering cannot change the hit area.
#pragma once

#include <array>

#include "runtime/display/Sprite.h"

class Button : public Sprite {
public:
    enum State { UP, OVER, DOWN };

    Button();
    ~Button() override;

    State state() const { return _state; }
    // Lasts until the pointer enters or leaves.
    void setState(State state) { _state = state; }
    // A chosen button stays down, wherever the pointer is.
    bool chosen() const { return _chosen; }
    void setChosen(bool chosen) { _chosen = chosen; }
    Sprite& drawing(State state) const { return *_drawings[state]; }

    Rectangle bounds() const override;
    bool hits(Point point) const override;
    void draw(Painter& painter) const override;

private:
    void announceBelow() override;

    std::array<Ref<Sprite>, 3> _drawings;
    State _state = UP;
    bool _chosen = false;
};
