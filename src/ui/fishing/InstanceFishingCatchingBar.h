// The bar of the catching game: nested zones that slide along the track. Its x is its middle.
#pragma once

#include "model/fishing/FishingBook.h"
#include "ui/game/GameSprite.h"

class InstanceFishingCatchingBar : public GameSprite {
public:
    InstanceFishingCatchingBar(const FishingBarRef& barRef, double width, double trackLength);

    // Moves on, and turns at the ends of the track.
    void slide(double frameDelta);
    // Lights the piece at `position`, measured from the bar's middle, and returns its zone. Null outside the bar.
    const FishingBarChanceRef* pointAt(int position);

private:
    const std::vector<FishingBarRef::Piece> _pieces;
    // One for each piece.
    std::vector<Ref<Sprite>> _tabs;
    const double _trackLength;
    int _direction;
};
