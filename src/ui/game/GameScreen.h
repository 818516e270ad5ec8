// The base of all screens, windows, tiles and scenes: sliding in and out, disabling, the back and forward keys, and
// removal. A new class derives from one of these:
//
//   GameSpriteWindow      a window
//   GameMovieclipWindow   a window whose layout has frames
//   GameSpriteContainer   a row or tile of a list
//   ClickTile             a row or tile that is pressed as a whole
//   GameItemSprite        a tile with an item's tooltip
//   GameTextSprite        a drawn part with a text as its tooltip
//   GameSprite            any other drawn part
//   GameMovieclip         any other drawn part whose layout has frames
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
    // Adds or replaces a black backdrop below the children. It covers the screen even while the window slides.
    Shape* addBG(double alpha = 0.75);

    // Disables or enables the screen. With `changeMouse`, the children's pointer input is switched too.
    virtual void disable(bool changeMouse = true);
    virtual void enable(bool changeMouse = true);
    bool disabled() const { return _disabled; }
    bool enabled() const { return !_disabled; }

    // Slides in from above, to the screen's current position.
    virtual void scrollIn(double speed = 1, bool sound = true, bool alpha = true);
    // Slides up and removes the screen. With `hide` it stays in the tree, invisible, and sends no event.
    virtual void scrollOut(double speed = 1, bool hide = false, bool sound = true);
    bool scrollingIn() const { return _scrollingIn; }
    // Stays true until the next scrollIn().
    bool scrollingOut() const { return _scrollingOut; }

    // The first handler that is set stays until it is cleared. The keys do nothing, and their calls return false, while
    // the screen slides or is disabled, or while a tutorial popup is shown.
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

    // Refreshes the screen from the model.
    virtual void update() {}
    // Stops whatever the screen has started outside itself.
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
    void lightUp(DisplayObject& part, double brightness = 0.2);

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
    void scrolledOut();

    // What place() and its like have made, by the name of the placeholder.
    std::vector<std::pair<std::string, Ref<Object>>> _placed;
    KeyHandler _back, _forward;
    bool _disabled = false, _scrollingIn = false, _scrollingOut = false;
};
