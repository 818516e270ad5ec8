// The guide's bubble. It zooms in beside its target and makes that pulse.
#pragma once

#include "ui/tutorial/Tutorial.h"

class TutorialPopup : public TextBubble {
public:
    TutorialPopup(const std::string& text, const TutorialOptions& options);

    void remove() override;

private:
    void place() override;
    void placeButton();
    void showIndicator();

    const ArrowPosition _side;
    const Point _position;
    const bool _indicator, _button;
    const Weak<DisplayObject> _glowing;

    DisplayObject& closeBtn = part<DisplayObject>("closeBtn");
};
