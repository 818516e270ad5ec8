// A row of tab buttons with one panel for each. A panel is made when its tab is first chosen, and then kept.
//
//   Tabs& tabs = placeTabs({{"mainBtn", [] { return make<GuildMainPanel>(); }}, {"shopBtn", …}});
//   tabs.select(0);
#pragma once

#include "runtime/display/Button.h"
#include "ui/game/GameScreen.h"

struct Tab {
    // The name of its button in the layout.
    std::string button;
    // May be empty for a tab that only changes what the window shows.
    std::function<Ref<GameScreen>()> makePanel = {};
    // Asked at each press; false leaves the choice as it is.
    std::function<bool()> allow = {};
};

// Sends Event::CHANGE after each choice.
class Tabs : public EventDispatcher {
public:
    Tabs(std::vector<Tab> tabs, std::vector<Button*> buttons, DisplayObject* place);

    // Shows a tab's panel and hides the others. A panel that was made before gets update().
    void select(int index);
    // What a press of the tab's button does.
    void press(int index);
    // The selected tab; -1 before the first choice.
    int selected() const { return _selected; }
    int count() const { return int(_tabs.size()); }
    Button& button(int index) const { return *_buttons.at(index); }
    // Null until the tab has been chosen.
    GameScreen* panel(int index) const { return _panels.at(index).get(); }
    template <class T>
    T* find() const {
        for (const Ref<GameScreen>& each : _panels)
            if (T* found = dynamic_cast<T*>(each.get()))
                return found;
        return nullptr;
    }

private:
    void showPanel(int index);

    const std::vector<Tab> _tabs;
    const std::vector<Button*> _buttons;
    DisplayObject* const _place;
    std::vector<Ref<GameScreen>> _panels;
    int _selected = -1;
};
