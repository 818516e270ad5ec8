/*
 * Builds one tinted tab for each piece of the bar and keeps both lists in the same order, so that
 * an index into one fits the other. slide() moves the whole sprite once a frame, while pointAt()
 * works in the bar's own coordinates and does not depend on where the bar stands.
 */
#include "ui/fishing/InstanceFishingCatchingBar.h"

#include "model/utility/Random.h"
#include "ui/display/DisplayColor.h"

InstanceFishingCatchingBar::InstanceFishingCatchingBar(const FishingBarRef& barRef, double width, double trackLength)
    : _pieces(barRef.getPieces(width)),
      _trackLength(trackLength),
      _direction(Util::randomBoolean() ? 1 : -1) {
    for (const FishingBarRef::Piece& piece : _pieces) {
        const Ref<Sprite>& tab = _tabs.emplace_back(make<Sprite>("fishing/InstanceFishingCatchingBarTab"));
        for (const char* name : {"tab", "overlay"})
            tab->part<DisplayObject>(name).setWidth(piece.width);
        tab->part<DisplayObject>("tab").setFilter(Util::getColorMatrixFilter(piece.chance.color));
        tab->setX(piece.x - piece.width / 2);
        // Each tab goes in beneath the earlier ones, so where pieces overlap the first is on top.
        // pointAt() also takes the first match, which keeps the visible zone and the returned one
        // the same.
        addChildAt(tab.get(), 0);
    }
}

void InstanceFishingCatchingBar::slide(double frameDelta) {
    constexpr double SPEED = 5;
    const double next = x() + SPEED * frameDelta * _direction;
    // The direction is set by the end that was reached, not negated. With a track of 300, x 298
    // and a frameDelta of 1, next is 303: the bar stops at 300 and goes to 295 in the next frame.
    if (next < 0 || next >= _trackLength)
        _direction = next < 0 ? 1 : -1;
    setX(std::clamp(next, 0.0, _trackLength));
}

const FishingBarChanceRef* InstanceFishingCatchingBar::pointAt(int position) {
    constexpr double DISABLE_ALPHA = 0.4;
    const auto hit = std::ranges::find_if(_pieces, [=](const auto& piece) { return piece.contains(position); });
    // Without a hit the difference equals the number of pieces, which no index reaches, so all
    // tabs are dimmed.
    for (int index = 0; index < std::ssize(_tabs); ++index)
        _tabs[index]->setAlpha(index == hit - _pieces.begin() ? 1 : DISABLE_ALPHA);
    return hit == _pieces.end() ? nullptr : &hit->chance;
}
