// The top of the display tree, in pixels of the device.
#pragma once

#include "runtime/display/Sprite.h"

class KeyboardEvent;

class Stage : public Sprite {
public:
    // Sent once for each frame, also to listeners that are off the stage.
    static constexpr EventType<Event> ENTER_FRAME{"enterFrame"};
    static constexpr EventType<Event> RESIZE{"resize"};
    static constexpr EventType<Event> ORIENTATION_CHANGE{"orientationChange"};
    // The application has entered or left the foreground.
    static constexpr EventType<Event> ACTIVATE{"activate"};
    static constexpr EventType<Event> DEACTIVATE{"deactivate"};
    static constexpr EventType<Event> SOFT_KEYBOARD_ACTIVATE{"softKeyboardActivate"};
    static constexpr EventType<Event> SOFT_KEYBOARD_DEACTIVATE{"softKeyboardDeactivate"};

    int stageWidth() const { return _stageWidth; }
    int stageHeight() const { return _stageHeight; }
    // Called by the host; a change sends RESIZE.
    void setSize(int width, int height);

    double frameRate() const { return _frameRate; }
    void setFrameRate(double rate) { _frameRate = rate; }
    Color backgroundColor() const { return _backgroundColor; }
    void setBackgroundColor(Color color) { _backgroundColor = color; }

    // The object that receives the keys; null means the stage. An object loses the focus when it leaves the stage.
    DisplayObject* focus() const { return _focus.get(); }
    void setFocus(DisplayObject* object);
    // Sends a key event to the focus, from where it bubbles. The host then runs the default action unless a listener
    // prevented it.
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
