// A check box with its label, pressed as a whole. Sends Event::SELECT on each press and Event::CHANGE on each change.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

class CheckBox : public ClickTile {
public:
    // `text` is HTML. If not `changeable`, a press only sends Event::SELECT.
    explicit CheckBox(const std::string& text = {}, bool checked = false, bool changeable = true);

    bool checked() const { return check.visible(); }
    // With `dispatch`, sends Event::CHANGE even if the value stays the same.
    void setChecked(bool checked, bool dispatch = true);
    void setText(const std::string& text);
    // Limits the width of the label.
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
