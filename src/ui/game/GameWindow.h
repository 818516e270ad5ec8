// A modal window in the middle of the screen, over a dimmed backdrop. It is transparent for one frame, in which it is
// filled, and then slides in from above.
#pragma once

#include "runtime/display/Shape.h"

struct WindowOptions {
    // Otherwise it shows at once, where it stands.
    bool scroll = true;
    bool background = true;
    double backgroundAlpha = 0.75;
    // Whether it appears gradually while it slides in.
    bool scrollAlpha = true;
};

template <class Base>
class GameWindow : public Base {
public:
    explicit GameWindow(const std::string& layout, const WindowOptions& options = {});

    // The backdrop, or nothing.
    Shape* bg() const { return _bg.get(); }
    // Fits the backdrop to the present screen, too.
    void center() override;

protected:
    // The usual ways out: "closeBtn" of the layout, and the back key.
    void listenForClose();

private:
    void onFirstFrame();
    void onClose() { this->scrollOut(); }

    const WindowOptions _options;
    Ref<Shape> _bg;
};
