/*
 * Plays the title on a fixed timetable. Once created, it centres itself, uncovers the scene and
 * sends every piece flying, all at the same time. A delay, not the end of the flights, then starts
 * finish(), which fades the title and reports the end.
 */
#include "ui/game/GameLogoTween.h"

#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/game/TitlePiece.h"

namespace {

constexpr TitlePiece PIECES[] = {
    {"shine", {}, 0, 1, 2},
    {"shield", {}, 6, 0.35, 2, SoundRef::VICTORY_SHIELD},
    {"swordLeft", {-900, -900}, 1, 0.4, 2.2, SoundRef::VICTORY_SWORD},
    {"swordRight", {900, -900}, 1, 0.4, 2.3, SoundRef::VICTORY_SWORD},
    {"orms", {0, 300}, 6, 0.3, 2.6},
    {"gate", {0, 300}, 6, 0.3, 2.8},
};

constexpr double COVER_AT = 0.5, COVER_DURATION = 1.5;
// At normal speed the fade runs from 3.5 to 5.25 seconds, and COMPLETE follows at 5.75.
constexpr double FINISH_AT = 3.5, FADE_DURATION = 1.75, REST = 0.5;

// A testing speed of 2 turns 3.5 seconds into 1.75.
double scaled(double seconds) {
    return seconds / Util::testingSpeed();
}

}  // namespace

GameLogoTween::GameLogoTween() : GameSprite("game/GameLogoTween") {}

void GameLogoTween::created() {
    GameSprite::created();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, static_cast<GameScreen*>(this),
                                          &GameScreen::center);
    center();
    auto* cover = &part<DisplayObject>("cover");
    // Gone at 2 seconds, well before finish() takes its snapshot.
    PropertyTween::to(
        cover, scaled(COVER_DURATION), {.alpha = 0},
        {.ease = ease::linear, .delay = scaled(COVER_AT), .complete = [cover] { cover->removeFromParent(); }});
    for (const TitlePiece& piece : PIECES)
        fly(*this, piece);
    DelayFunction::delay(scaled(FINISH_AT), this, [this] { finish(); });
}

// Fades as one picture, so that no piece shows through another.
void GameLogoTween::finish() {
    // The shine stays out of the snapshot and returns beneath it. The Ref holds it while it has no
    // parent.
    const Ref<DisplayObject> shine(&part<DisplayObject>("shine"));
    removeChild(shine.get());
    convertToShape();
    addChildAt(shine.get(), 0);
    PropertyTween::to(this, scaled(FADE_DURATION), {.alpha = 0},
                      {.ease = ease::linear, .complete = [this] {
                           DelayFunction::delay(scaled(REST), this, [this] { dispatchEvent(Event::COMPLETE); });
                       }});
}
