// Plays the animation of a fusion that has succeeded, and stays beneath the view of its result until that closes.
#pragma once

#include "model/fusion/FusionBook.h"
#include "ui/dialog/Loading.h"
#include "ui/fusion/FusionTween.h"
#include "ui/game/GameSpriteWindow.h"

class FusionResultWindow : public GameSpriteWindow {
public:
    // Waits for the art under the loading window. The fusion must have a result.
    static void show(const Ref<FusionRef>& fusion, GameScreen* parent);

    explicit FusionResultWindow(const Ref<FusionRef>& fusion);

private:
    void onLoaded();
    void onComplete();

    const Ref<FusionRef> _fusion;
    // For the art.
    Loading _loading;
    FusionTween& tween;
};
