// What all screens, windows, tiles and scenes can do, drawn or animated: slide in from above and out again, be switched
// off, take the back and the forward key, and leave.
#pragma once

#include <functional>

#include "runtime/display/Clip.h"
#include "runtime/display/Shape.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/Removable.h"

class GameScreen : public Clip, public Removable {
public:
    // Puts the origin into the middle of the screen.
    virtual void center();
    // Lays a black backdrop below the children, or renews it. It covers the screen even while the window slides.
    Shape* addBG(double alpha = 0.75);

    // Whether the player may act here. Unless told otherwise, the children's pointer input goes with it.
    virtual void disable(bool changeMouse = true);
    virtual void enable(bool changeMouse = true);
    bool disabled() const { return _disabled; }
    bool enabled() const { return !_disabled; }

    // Slides down to where the screen stands now.
    virtual void scrollIn(double speed = 1, bool sound = true, bool alpha = true);
    // Slides up and leaves. With `hide` it stays in the tree, invisible, and tells nobody.
    virtual void scrollOut(double speed = 1, bool hide = false, bool sound = true);
    // Leaves at once as if it had slid out.
    void setScrolledOut();
    bool scrollingIn() const { return _scrollingIn; }
    // Holds on until the next scrollIn().
    bool scrollingOut() const { return _scrollingOut; }

    // The first handler stays until it is cleared. Keys do nothing while the screen slides or is disabled, or while the
    // tutorial explains something; then they give false.
    template <class Owner, class Method>
    void listenForBack(Owner* owner, Method handler) {
        _back.listen(owner, [=] { (owner->*handler)(); });
    }
    template <class Owner, class Method>
    void listenForForward(Owner* owner, Method handler) {
        _forward.listen(owner, [=] { (owner->*handler)(); });
    }
    bool doBack() { return press(_back); }
    bool doForward() { return press(_forward); }
    void clearBackListener() { _back = {}; }
    void clearForwardListener() { _forward = {}; }

    // Takes the screen off its parent, if it has one, and sends Event::CLOSE.
    void remove() override;

    // Shows the present state of what the screen is about.
    virtual void update() {}
    // Ends what the screen has started elsewhere.
    virtual void clear() {}

protected:
    // Runs one of the screen's own methods at each press of a button, after the button's sound.
    template <class Screen>
    void onPress(DisplayObject& button, void (Screen::*method)()) {
        button.addEventListener(MouseEvent::CLICK, static_cast<GameScreen*>(this), &GameScreen::playPress);
        button.addEventListener(MouseEvent::CLICK, static_cast<Screen*>(this), method);
    }
    template <class Screen>
    void onPress(const std::string& button, void (Screen::*method)()) {
        onPress(part<DisplayObject>(button), method);
    }
    // Lights a part up while the pointer is over it.
    void lightUp(DisplayObject& part);

    GameScreen() = default;
    explicit GameScreen(const std::string& layout) : Clip(layout) {}

    virtual bool silent() const { return false; }

private:
    struct KeyHandler {
        Tie owner;
        std::function<void()> call;

        void listen(Object* newOwner, std::function<void()> newCall);
    };

    bool press(const KeyHandler& handler);
    void playSlide(const char* link) const;
    void playPress();
    void onPartOver(const MouseEvent& event);
    void onPartOut(const MouseEvent& event);
    void scrolledOut();

    KeyHandler _back, _forward;
    bool _disabled = false, _scrollingIn = false, _scrollingOut = false;
};
