// Three drawings, of which the pointer chooses one. Ordinary walks of the tree do not enter them.
// What is measured and pressed is the one at rest, so that the pointer never changes its own answer.
#pragma once

#include <array>

#include "runtime/display/Sprite.h"

class Button : public Sprite {
public:
    enum State { UP, OVER, DOWN };

    Button();
    ~Button() override;

    State state() const { return _state; }
    // Holds until the pointer comes or goes.
    void setState(State state) { _state = state; }
    // The chosen one of several stays down, wherever the pointer is.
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
