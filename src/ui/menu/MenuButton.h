// A square button over a scene, with an icon, a caption and perhaps a requirement. While that is not met the button is
// grey or hidden, and a press explains the lock. Its origin is its middle; the plain one is 56 by 56.
//
//   make<MenuButton>(MenuButton::Options{.icon = "speed", .text = lang::UI_BATTLE_SPEED(),
//                                        .requirement = GameRequirement::TYPE_BATTLE_SPEED, .action = …});
//
// One that shows more derives from it, with a layout that begins like menu/MenuButton.xml.
#pragma once

#include <functional>
#include <string>

#include "ui/game/GameSprite.h"

class GameRequirement;

class MenuButton : public GameSprite {
public:
    struct Options {
        // May have "nameTxt" for the caption and a place "icon".
        std::string layout = "menu/MenuButton";
        // A packaged picture below feature/, such as "quest".
        std::string icon = {};
        // HTML.
        std::string text = {};
        // A GameRequirement::Type; -1 for none.
        int requirement = -1;
        // What doClick() does unless it is overridden.
        std::function<void()> action = {};
    };

    explicit MenuButton(const Options& options);

    // Looks at the requirement again. It runs once when the button is made.
    void update() override;
    // Both leave the pointer input on, so that a locked button can explain itself.
    void enable(bool changeMouse = true) override;
    void disable(bool changeMouse = true) override;
    // Ends the button's listeners and timers.
    void clear() override;

    void setIcon(const std::string& icon);
    void setCaption(const std::string& html);
    // The look follows at the next update().
    void setRequirement(int type) { _requirement = type; }
    // Returns what the player must reach to use the button, or null.
    Ref<GameRequirement> requirement() const;
    // Holds all the art; what is added to it turns grey with the rest.
    Sprite& container() const { return *_container; }

protected:
    void created() override;
    virtual void doClick();
    // Shows a clip of the layout and lets it play, or hides and stops it.
    void showNotice(const std::string& name, bool shown);

private:
    void onClick();
    void onDown();
    void onRelease();
    void showLock();

    const Ref<Sprite> _container = make<Sprite>();
    const std::function<void()> _action;
    int _requirement;
    bool _pressed = false, _hiddenByLock = false;
};
