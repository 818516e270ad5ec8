// Draws the display tree with OpenGL ES 2.
#pragma once

#include <memory>
#include <optional>

#include "runtime/display/Picture.h"

class Stage;

class Renderer {
public:
    // Needs a current context. Without one that works, the program ends with one clear line.
    Renderer();
    ~Renderer();

    void drawStage(const Stage& stage, int width, int height);
    // The last drawn picture. Once a window has shown it, only the window has it.
    Pixels readBack() const;
    // Puts everything into a new context that has taken the place of the old one. Snapshots are lost.
    void renew();

    struct Counts {
        int draws = 0;
        int quads = 0;
    };
    // Of the last drawn picture.
    Counts counts() const;

private:
    friend class Picture;
    struct State;

    Ref<Picture> snapshot(const DisplayObject& object, const Rectangle& area);
    Pixels read(const Picture& picture) const;

    std::unique_ptr<State> _state;
};
