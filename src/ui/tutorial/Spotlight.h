// One tutorial step on the screen: the backdrop, the lifted control and the bubble. Screens use it through Tutorial.
#pragma once

#include "ui/tutorial/Tutorial.h"

class TutorialPopup;

class Spotlight : public GameSprite {
public:
    Spotlight(std::string text, const TutorialOptions& options);
    ~Spotlight() override;

    // Lifts the control and shows the bubble. The spotlight must be on the stage.
    void light();
    // Puts the control back.
    void remove() override;

private:
    void lift();
    void lower();
    void onPressed(const MouseEvent& event);
    void onScreenUpdate();
    void relight();

    const std::string _text;
    TutorialOptions _options;
    const Ref<DisplayObject> _object;
    const Weak<DisplayObject> _dispatcher;
    const Tie _funcOwner;
    // Holds the control's depth and position in its own parent.
    const Ref<Sprite> _placeholder = make<Sprite>();
    Ref<TutorialPopup> _popup;
    // Where the control was lifted to, once it has been.
    std::optional<Point> _liftedAt;
};
