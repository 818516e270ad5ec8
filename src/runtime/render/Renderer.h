// Draws the display tree with OpenGL ES 2.
#pragma once

#include "runtime/render/Painter.h"

class Stage;

class Renderer {
public:
    // Needs a current context. Without one that works, the program ends with one clear line.
    Renderer();
    ~Renderer();

    void drawStage(const Stage& stage, int width, int height);
    // The last drawn picture, as it stands on the screen.
    Pixels readBack() const;

    struct Counts {
        int draws = 0;
        int quads = 0;
    };
    Counts lastFrame() const;

private:
    friend class Picture;
    struct State;
    std::unique_ptr<State> _state;
};
