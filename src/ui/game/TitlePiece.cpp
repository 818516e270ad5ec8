#include "ui/game/TitlePiece.h"

#include "model/audio/AudioManager.h"
#include "model/utility/DelayFunction.h"
#include "runtime/display/Sprite.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/DisplayEffects.h"

void fly(const Sprite& title, const TitlePiece& piece) {
    DisplayObject* object = &title.part<DisplayObject>(piece.name);
    const TweenValues place{.x = object->x(),
                            .y = object->y(),
                            .scaleX = object->scaleX(),
                            .scaleY = object->scaleY(),
                            .alpha = object->alpha()};
    object->setPosition(object->x() + piece.from.x, object->y() + piece.from.y);
    object->setScale(piece.scale);
    object->setAlpha(0);
    TweenOptions options{.ease = ease::backOut, .delay = piece.delay / Util::testingSpeed()};
    if (piece.sound) {
        options.ease = ease::linear;
        options.complete = [object] { Util::flash(object); };
        DelayFunction::delay(options.delay, object, [sound = piece.sound] { AudioManager::playSoundLink(sound); });
    }
    PropertyTween::to(object, piece.seconds / Util::testingSpeed(), place, options);
}
