/*
 * Presents the result of a fusion with a figure borrowed from another view. Being added to the
 * stage starts the sequence: the figure moves into this view's layer, the rest fades in, the
 * figure walks to the spot, and its arrival turns the mouse on. Closing stops the walk and returns
 * the figure to its former parent, if that still exists.
 */
#include "ui/fusion/FusionCompleteWindow.h"

#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "runtime/time/PropertyTween.h"
#include "ui/craft/StatsTile.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/fusion/FusionTween.h"

namespace {

// In seconds, and in pixels a second.
constexpr double WALK_DELAY = 0.1, WALK_SPEED = 300;

}  // namespace

FusionCompleteWindow::FusionCompleteWindow(const Ref<ItemRef>& result, Sprite& figure)
    : GameSprite("fusion/FusionCompleteWindow"),
      _figure(&figure),
      _home(figure.parent()) {
    // The qualified name says which version runs, since a constructor can't reach an override in a
    // further derived class.
    FusionCompleteWindow::center();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &FusionCompleteWindow::center);
    showText("nameText", result->coloredName());
    // Null for a result that is no familiar, which then gets neither the view button nor the
    // stats.
    const auto* familiar = dynamic_cast<const FamiliarRef*>(result.get());
    showPart("viewBtn", familiar);
    if (familiar)
        place("stats",
              make<StatsTile>(familiar->getStats(me().getTotalStats().total()), familiar->modifiers(), StatsTile::ALL));
    onPress("closeBtn", &FusionCompleteWindow::remove);
    onPress("viewBtn", [id = result->id] { showFamiliar(id); });
    listenForBack(this, &FusionCompleteWindow::remove);
    // The buttons stay dead until onArrival(), but the back key works from the start.
    setMouseChildren(false);
    addEventListener(Event::ADDED_TO_STAGE, this, &FusionCompleteWindow::onShown);
}

void FusionCompleteWindow::center() {
    GameSprite::center();
    addBG(0.8);
}

// The figure's place can be worked out only on the stage, whose scale it depends on.
void FusionCompleteWindow::onShown() {
    moveFigureTo(layer);
    const DisplayObject& spot = part<DisplayObject>("spot");
    const Point goal{spot.x(), spot.y()};
    // The time follows from the distance, so the pace is constant: 150 pixels take half a second.
    // The fade lasts just as long.
    const double seconds = Util::getDistance({_figure->x(), _figure->y()}, goal) / WALK_SPEED;
    fadeIn(seconds);
    DelayFunction::delay(WALK_DELAY, this, [=, this] { walk(goal, seconds); });
    AudioManager::playSoundLink(SoundRef::UPGRADE_ITEM);
}

void FusionCompleteWindow::fadeIn(double seconds) {
    Util::eachBelow(this, false, false, [=, this](DisplayObject& child) {
        // The layer holds the figure, which has to stay visible while everything around it fades
        // in.
        if (&child == &layer)
            return;
        // Each child returns to its own alpha, so a part that is meant to be translucent does not
        // end up opaque.
        const double alpha = child.alpha();
        child.setAlpha(0);
        PropertyTween::to(&child, seconds, {.alpha = alpha}, {.delay = WALK_DELAY});
    });
}

void FusionCompleteWindow::walk(Point goal, double seconds) {
    // The back key may have given the figure back already.
    if (_figure->parent() != &layer)
        return;
    if (seconds == 0)
        return onArrival();
    animateFigure(*_figure, ClipAsset::ANIMATION_WALK);
    Tween::startMovement(_figure.get(), int(goal.x), int(goal.y), seconds, 0, this, [this] { onArrival(); });
}

void FusionCompleteWindow::onArrival() {
    animateFigure(*_figure, ClipAsset::ANIMATION_ATTACK_2, false);
    setMouseChildren(true);
}

void FusionCompleteWindow::moveFigureTo(Sprite& parent) {
    // Must be worked out before addChild(), while the figure still has the old parent that its
    // coordinates refer to.
    const Point at = Util::localizePoint(parent, *_figure);
    parent.addChild(_figure);
    _figure->setPosition(std::trunc(at.x), std::trunc(at.y));
}

void FusionCompleteWindow::remove() {
    // Stopped first, or the tween would go on moving the figure towards a goal measured in this
    // view's layer.
    Tween::stopMovement(_figure.get());
    if (_home)
        moveFigureTo(*_home.get());
    GameSprite::remove();
}
