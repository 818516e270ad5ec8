// A box to tick, with its label. It is pressed as a whole: Event::SELECT tells each press, Event::CHANGE each change.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

class CheckBox : public ClickTile {
public:
    // The text is HTML. A box that is not changeable only tells the presses.
    explicit CheckBox(const std::string& text = {}, bool checked = false, bool changeable = true);

    bool checked() const { return check.visible(); }
    // Tells of it also when nothing changes, unless it is to be silent.
    void setChecked(bool checked, bool dispatch = true);
    void setText(const std::string& text);
    // The label ends there.
    void setWidth(double width) override;
    void fitPlace(Point size) override { setWidth(size.x); }

    void disable(bool changeMouse = true) override;
    void enable(bool changeMouse = true) override;

private:
    DisplayObject& lit() override { return border; }
    void onPress();

    const bool _changeable;

    DisplayObject& area = part<DisplayObject>("area");
    DisplayObject& border = part<DisplayObject>("border");
    DisplayObject& check = part<DisplayObject>("check");
    TextField& textField = part<TextField>("textField");
};
