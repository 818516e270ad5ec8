/*
 * Hands the pieces of the victory banner to fly() in one go, and reports Event::COMPLETE after a
 * fixed time instead of waiting for the pieces themselves. The shine turns from construction on,
 * whether or not animate() has been called.
 */
#include "ui/victory/VictoryTween.h"

#include "events/game/GameEvent.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/game/TitlePiece.h"

namespace {

constexpr double SWORD_OFFSET = 900, BANNER_SECONDS = 1.7, SHINE_DEGREES_A_FRAME = 0.3;

constexpr TitlePiece PIECES[] = {
    {"shine", {}, 0, 1, 0},
    {"shield", {}, 6, 0.35, 0, SoundRef::VICTORY_SHIELD},
    {"swordLeft", {-SWORD_OFFSET, -SWORD_OFFSET}, 1, 0.4, 0.2, SoundRef::VICTORY_SWORD},
    {"swordRight", {SWORD_OFFSET, -SWORD_OFFSET}, 1, 0.4, 0.3, SoundRef::VICTORY_SWORD},
    {"ribbon", {}, 0.1, 0.35, 0.7},
    {"text", {}, 0.1, 0.35, 0.9},
};

}  // namespace

VictoryTween::VictoryTween() : GameSprite("victory/VictoryTween") {
    Screen::DISPATCHER().on(GameEvent::FRAME_UPDATE, this,
                            [&shine = part<DisplayObject>("shine")](const GameEvent& frame) {
                                // Scaled by the frame's delta, so a delta of 2 turns it by 0.6
                                // degrees.
                                shine.setRotation(shine.rotation() + SHINE_DEGREES_A_FRAME * frame.frameDelta);
                            });
}

void VictoryTween::animate() {
    for (const TitlePiece& piece : PIECES)
        fly(*this, piece);
    // A testing speed of 2 would halve the wait to 0.85 seconds.
    DelayFunction::delay(BANNER_SECONDS / Util::testingSpeed(), this, [this] { dispatchEvent(Event::COMPLETE); });
}
