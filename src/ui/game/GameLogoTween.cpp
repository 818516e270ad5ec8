#include "ui/game/GameLogoTween.h"

#include "model/audio/AudioManager.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

// How a piece comes to its place in the layout. Times are in seconds.
struct Flight {
    const char* piece;
    double at, duration;
    Ease ease;
    // How large it is at first, and how far away.
    double scale;
    Point offset;
    // Whether the piece lands with a sound and a flash.
    const char* sound;
};

constexpr Flight FLIGHTS[] = {
    {"shine", 2, 1, ease::backOut, 0, {}, nullptr},
    {"shield", 2, 0.35, ease::linear, 6, {}, SoundRef::VICTORY_SHIELD},
    {"swordLeft", 2.2, 0.4, ease::linear, 1, {-900, -900}, SoundRef::VICTORY_SWORD},
    {"swordRight", 2.3, 0.4, ease::linear, 1, {900, -900}, SoundRef::VICTORY_SWORD},
    {"orms", 2.6, 0.3, ease::backOut, 6, {0, 300}, nullptr},
    {"gate", 2.8, 0.3, ease::backOut, 6, {0, 300}, nullptr},
};

constexpr double COVER_AT = 0.5, COVER_DURATION = 1.5;
constexpr double FINISH_AT = 3.5, FADE_DURATION = 1.75, REST = 0.5;

double scaled(double seconds) {
    return AppInfo::TESTING ? seconds / AppInfo::TESTING_SPEED : seconds;
}

void fly(DisplayObject* piece, const Flight& flight) {
    const TweenValues place{piece->x(), piece->y(), piece->scaleX(), piece->scaleX(), {}, piece->alpha()};
    piece->setPosition(piece->x() + flight.offset.x, piece->y() + flight.offset.y);
    piece->setScale(flight.scale);
    piece->setAlpha(0);
    TweenOptions options{.ease = flight.ease, .delay = scaled(flight.at)};
    if (flight.sound) {
        options.complete = [piece] { Util::flash(piece); };
        DelayFunction::delay(options.delay, piece, [&flight] { AudioManager::playSoundLink(flight.sound); });
    }
    PropertyTween::to(piece, scaled(flight.duration), place, options);
}

}  // namespace

GameLogoTween::GameLogoTween() : GameSprite("game/GameLogoTween") {}

void GameLogoTween::created() {
    GameSprite::created();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, static_cast<GameScreen*>(this),
                                          &GameScreen::center);
    center();
    auto* cover = &part<DisplayObject>("cover");
    PropertyTween::to(
        cover, scaled(COVER_DURATION), {.alpha = 0},
        {.ease = ease::linear, .delay = scaled(COVER_AT), .complete = [cover] { cover->removeFromParent(); }});
    for (const Flight& flight : FLIGHTS)
        fly(&part<DisplayObject>(flight.piece), flight);
    DelayFunction::delay(scaled(FINISH_AT), this, [this] { finish(); });
}

// Fades as one picture, so that no piece shows through another.
void GameLogoTween::finish() {
    const Ref<DisplayObject> shine(&part<DisplayObject>("shine"));
    removeChild(shine.get());
    convertToShape();
    addChildAt(shine.get(), 0);
    PropertyTween::to(this, scaled(FADE_DURATION), {.alpha = 0},
                      {.ease = ease::linear, .complete = [this] {
                           DelayFunction::delay(scaled(REST), this, [this] { dispatchEvent(Event::COMPLETE); });
                       }});
}
