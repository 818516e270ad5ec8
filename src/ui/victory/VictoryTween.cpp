#include "ui/victory/VictoryTween.h"

#include "events/game/GameEvent.h"
#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "runtime/time/PropertyTween.h"
#include "ui/battle/BattleGainsPanel.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

constexpr double SWORD_OFFSET = 900, BANNER_SECONDS = 1.7, SHINE_DEGREES_A_FRAME = 0.3;

struct BannerPiece {
    const char* name;
    // Where it starts, seen from its place, and at what scale.
    Point from;
    double scale;
    double seconds, delay;
    // The pieces with a sound strike: they come at an even pace, and flash when they land.
    const char* sound = nullptr;
};

constexpr BannerPiece BANNER_PIECES[] = {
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
                                shine.setRotation(shine.rotation() + SHINE_DEGREES_A_FRAME * frame.frameDelta);
                            });
}

void VictoryTween::animate() {
    for (const BannerPiece& piece : BANNER_PIECES) {
        DisplayObject* object = &part<DisplayObject>(piece.name);
        const TweenValues authored{
            .x = object->x(), .y = object->y(), .scaleX = 1, .scaleY = 1, .alpha = object->alpha()};
        object->setPosition(object->x() + piece.from.x, object->y() + piece.from.y);
        object->setScale(piece.scale);
        object->setAlpha(0);
        TweenOptions options{.ease = ease::backOut, .delay = endViewSeconds(piece.delay), .owner = this};
        if (piece.sound) {
            options.ease = ease::linear;
            options.complete = [object] { Util::flash(object); };
            DelayFunction::delay(options.delay, this, [&piece] { AudioManager::playSoundLink(piece.sound); });
        }
        PropertyTween::to(object, endViewSeconds(piece.seconds), authored, options);
    }
    DelayFunction::delay(endViewSeconds(BANNER_SECONDS), this, [this] { dispatchEvent(Event::COMPLETE); });
}
