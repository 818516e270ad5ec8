// The top of the display tree, in pixels of the device.
#pragma once

#include "runtime/display/Sprite.h"

class KeyboardEvent;

class Stage : public Sprite {
public:
    // Once for each displayed frame, to whoever listens, on the stage or off it.
    static constexpr EventType<Event> ENTER_FRAME{"enterFrame"};
    static constexpr EventType<Event> RESIZE{"resize"};
    static constexpr EventType<Event> ORIENTATION_CHANGE{"orientationChange"};
    // The application has come to the front or has left it.
    static constexpr EventType<Event> ACTIVATE{"activate"};
    static constexpr EventType<Event> DEACTIVATE{"deactivate"};
    static constexpr EventType<Event> SOFT_KEYBOARD_ACTIVATE{"softKeyboardActivate"};
    static constexpr EventType<Event> SOFT_KEYBOARD_DEACTIVATE{"softKeyboardDeactivate"};

    int stageWidth() const { return _stageWidth; }
    int stageHeight() const { return _stageHeight; }
    // The host tells the size; a change sends RESIZE.
    void setSize(int width, int height);

    double frameRate() const { return _frameRate; }
    void setFrameRate(double rate) { _frameRate = rate; }
    Color backgroundColor() const { return _backgroundColor; }
    void setBackgroundColor(Color color) { _backgroundColor = color; }

    // What receives the keys; nothing stands for the stage itself. Whoever leaves the stage loses the focus.
    DisplayObject* focus() const { return _focus.get(); }
    void setFocus(DisplayObject* object);
    // Tells a key to the focus, from where it climbs. The host then does its own part if no listener prevented that.
    void dispatchKey(KeyboardEvent&& event);

    // The drawn objects under a point, back to front, whether they take the pointer or not.
    std::vector<Ref<DisplayObject>> objectsUnderPoint(Point point) const;

private:
    Stage* asStage() override { return this; }
    void onFocusRemoved() { setFocus(nullptr); }

    int _stageWidth = 800, _stageHeight = 480;
    double _frameRate = 30;
    Color _backgroundColor = 0;
    Weak<DisplayObject> _focus;
};
