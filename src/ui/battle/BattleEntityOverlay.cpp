#include "ui/battle/BattleEntityOverlay.h"

#include <algorithm>

#include "model/variable/VariableBook.h"
#include "runtime/time/PropertyTween.h"

namespace {

double barShare(int current, int total) {
    return total > 0 ? std::clamp(double(current) / total, 0.0, 1.0) : 0;
}

// Unlike fillBar() it shortens by scale: the masks of so many bars would each interrupt the renderer's batch.
void stretchBar(Clip& bar, double share, double fullLength = 1) {
    bar.setVisible(share > 0);
    bar.gotoAndStop(int(roundHalfUp(bar.totalFrames() * (1 - share))));
    bar.setScaleX(share * fullLength);
}

}  // namespace

BattleEntityOverlay::BattleEntityOverlay() : GameSprite("battle/BattleEntityOverlay") {
    setMouseEnabled(false);
    setMouseChildren(false);
    meterOverlay.gotoAndStop(1);
}

void BattleEntityOverlay::setHealth(int current, int total) {
    stretchBar(healthBar, barShare(current, total));
}

void BattleEntityOverlay::setShield(int current, int total) {
    stretchBar(shieldBar, barShare(current, total), VariableBook::shieldMult());
}

void BattleEntityOverlay::setCooldown(int elapsed, int total) {
    stretchBar(cooldownBar, barShare(elapsed, total));
}

// The filled quarters light up whenever their number changes.
void BattleEntityOverlay::setMeter(int current, int total) {
    constexpr double RESTING_ALPHA = 0.3, GLINT_SECONDS = 0.6;
    const double share = barShare(current, total);
    stretchBar(meterBar, share);
    const int frame = int(share * 4) + 1;
    if (frame == meterOverlay.currentFrame())
        return;
    meterOverlay.gotoAndStop(frame);
    meterOverlay.setAlpha(1);
    PropertyTween::to(&meterOverlay, GLINT_SECONDS, {.alpha = RESTING_ALPHA}, {.ease = ease::linear});
}
