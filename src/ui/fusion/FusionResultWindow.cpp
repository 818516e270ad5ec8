/*
 * Keeps the window hidden until the art is ready, then scrolls it in, plays the animation and
 * opens the result on top. The end of the scroll starts the tween, and the tween's COMPLETE opens
 * the result, whose closing scrolls this window out.
 */
#include "ui/fusion/FusionResultWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/achievement/Achievements.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fusion/FusionCompleteWindow.h"

void FusionResultWindow::show(const Ref<FusionRef>& fusion, GameScreen* parent) {
    FusionResultWindow* window = DialogManager::showDialog(make<FusionResultWindow>(fusion), {.parent = parent});
    window->setVisible(false);
    // Giving up takes the same path as success, so slow art can't hold the player back.
    window->_loading.start({.giveUp = [window] { window->onLoaded(); }});
    // Art that was loaded from the outset sends no CHANGE, so this case is handled by hand.
    if (window->tween.loaded())
        window->onLoaded();
}

FusionResultWindow::FusionResultWindow(const Ref<FusionRef>& fusion)
    : GameSpriteWindow("fusion/FusionResultWindow", {.scroll = false}),
      _fusion(fusion),
      tween(*part<Sprite>("room").addChild(make<FusionTween>(fusion->tradeRef))) {
    showText("nameTxt", fusion->tradeRef.resultItem.itemRef->coloredName());
    tween.addEventListener(Event::CHANGE, this, &FusionResultWindow::onLoaded);
    tween.addEventListener(Event::COMPLETE, this, &FusionResultWindow::onComplete);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, &tween, &FusionTween::start);
}

void FusionResultWindow::onLoaded() {
    // Without this, a CHANGE that arrives after giving up would scroll the window in again.
    tween.removeEventListener(Event::CHANGE, this, &FusionResultWindow::onLoaded);
    _loading.stop();
    scrollIn();
}

void FusionResultWindow::onComplete() {
    DialogManager::showDialog(make<FusionCompleteWindow>(_fusion->tradeRef.resultItem.itemRef, tween.result()))
        ->on(Event::CLOSE, this, [this] { scrollOut(); });
    updateAchievements();
}
