// What all screens, windows, tiles and scenes can do, drawn or animated: slide in from above and out again, be switched
// off, take the back and the forward key, and leave.
#pragma once

#include <functional>

#include "runtime/display/Clip.h"
#include "runtime/display/Shape.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/Removable.h"

class ListView;
class Tabs;
struct ListOptions;
struct Tab;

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
    void listenForBack(std::function<void()> handler) { _back.listen(this, std::move(handler)); }
    void listenForForward(std::function<void()> handler) { _forward.listen(this, std::move(handler)); }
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
    // Called by place() with the size of the placeholder, for widgets that stretch.
    virtual void fitPlace(Point) {}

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
    void onPress(DisplayObject& button, std::function<void()> call);
    void onPress(const std::string& button, std::function<void()> call);

    // Sets the HTML of a text field or the caption of a button, and shrinks it to fit.
    void showText(DisplayObject& target, const std::string& html);
    void showText(const std::string& name, const std::string& html);
    // Shows or hides a part.
    void showPart(const std::string& name, bool visible);

    // Puts a widget's origin on a <place> of the layout, in place of what was put there before, and keeps it alive.
    //
    //   CheckBox& helm = place("helm", make<CheckBox>(lang::UI_SHOW_HELM()));
    template <class T>
    T& place(const std::string& name, const Ref<T>& widget) {
        occupy(name, widget.get());
        return *widget;
    }
    void clearPlace(const std::string& name) { occupy(name, nullptr); }
    // Makes the list of a <list> element. See ListView.h.
    ListView& placeList(const ListOptions& options, const std::string& name = "list");
    // Makes tabs of the layout's buttons, whose panels go to a <place>. See Tabs.h.
    Tabs& placeTabs(std::vector<Tab> tabs, const std::string& name = "panel");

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

    void occupy(const std::string& name, DisplayObject* widget);
    bool press(const KeyHandler& handler);
    void playSlide(const char* link) const;
    void playPress();
    void onPartOver(const MouseEvent& event);
    void onPartOut(const MouseEvent& event);
    void scrolledOut();

    // What place() and its like have made, by the name of the placeholder.
    std::vector<std::pair<std::string, Ref<Object>>> _placed;
    KeyHandler _back, _forward;
    bool _disabled = false, _scrollingIn = false, _scrollingOut = false;
};
