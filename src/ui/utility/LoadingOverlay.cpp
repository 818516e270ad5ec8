/*
 * Starts the loading animation on show() and rewinds it on hide(); given a container, the overlay
 * also joins it and leaves it then.
 */
#include "ui/utility/LoadingOverlay.h"

LoadingOverlay::LoadingOverlay(Sprite* container) : GameSprite("utility/LoadingOverlay"), _container(container) {
    setVisible(false);
}

void LoadingOverlay::show() {
    loadingTween.gotoAndPlay(1);
    setVisible(true);
    if (_container)
        _container->addChild(this);
}

void LoadingOverlay::hide() {
    loadingTween.gotoAndStop(1);
    setVisible(false);
    if (_container)
        remove();
}
