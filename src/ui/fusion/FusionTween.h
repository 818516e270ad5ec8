// The animation of a fusion: up to three ingredients stand on their plinths and fly into an orb, which leaves the
// result.
#pragma once

#include "model/assets/Asset.h"
#include "model/item/ItemTradeRef.h"
#include "ui/game/GameMovieclip.h"

// Sends Event::CHANGE when all its parts have loaded or failed to, and Event::COMPLETE after its last frame.
class FusionTween : public GameMovieclip {
public:
    explicit FusionTween(const ItemTradeRef& recipe);

    bool loaded() const { return _missing == 0; }
    // Goes on by one frame with each tick, however long that takes.
    void start();
    // The holder of the result's figure, with its origin at the feet.
    Sprite& result() { return part<Sprite>("result"); }

private:
    struct Input {
        Sprite* holder;
        Point start;
    };

    // Returns false for an item without art.
    bool addFigure(Sprite& holder, ItemRef& item);
    template <class Part>
    void await(Part& part);
    void onPartLoaded();
    void idle();
    void onFrame();

    std::vector<Input> _inputs;
    int _missing = 0, _tick = 0;
    Clip& orb = part<Clip>("orb");
};

// Plays an animation on the figure in a holder, if that is animated. One that does not loop is followed by "idle".
void animateFigure(const Sprite& holder, const std::string& label, bool loop = true);
