// A modal window in the middle of the screen, over a dimmed backdrop. It is transparent for one frame, in which it is
// filled, and then slides in from above.
#pragma once

#include "runtime/display/Shape.h"

struct WindowOptions {
    // If false, the window appears at once, without sliding.
    bool scroll = true;
    bool background = true;
    double backgroundAlpha = 0.75;
    // Whether the window fades in while it slides.
    bool scrollAlpha = true;
};

template <class Base>
class GameWindow : public Base {
public:
    explicit GameWindow(const std::string& layout, const WindowOptions& options = {});

    // The backdrop, or null.
    Shape* bg() const { return _bg.get(); }
    // Fits the backdrop to the present screen, too.
    void center() override;

protected:
    // Closes the window on its "closeBtn" and on the back key.
    void listenForClose();

private:
    void onFirstFrame();
    void onClose() { this->scrollOut(); }

    const WindowOptions _options;
    Ref<Shape> _bg;
};
