// The end of a fusion: the new familiar walks out of the room into the light, strikes a pose and shows what it can do.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/game/GameSprite.h"

class FusionCompleteWindow : public GameSprite {
public:
    // Borrows `figure` from its parent until the view is removed.
    FusionCompleteWindow(const Ref<ItemRef>& result, Sprite& figure);

    // Fits the backdrop to the present screen, too.
    void center() override;
    void remove() override;

private:
    void onShown();
    void fadeIn(double seconds);
    void walk(Point goal, double seconds);
    void onArrival();
    // Keeps the figure where it is on the screen.
    void moveFigureTo(Sprite& parent);

    const Ref<Sprite> _figure;
    const Weak<Sprite> _home;
    Sprite& layer = part<Sprite>("layer");
};
