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
    // Reads back the last drawn frame. Not valid after a window has presented it.
    Pixels readBack() const;
    // Restores all resources after the GL context has been replaced. Snapshots are lost.
    void renew();

    struct Counts {
        int draws = 0;
        int quads = 0;
    };
    // The counts of the last picture drawn.
    Counts counts() const;

private:
    friend class Picture;
    struct State;

    Ref<Picture> snapshot(const DisplayObject& object, const Rectangle& area);
    Pixels read(const Picture& picture) const;

    std::unique_ptr<State> _state;
};
