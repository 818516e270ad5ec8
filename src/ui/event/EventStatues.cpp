#include "ui/event/EventStatues.h"

#include "model/character/CharacterData.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"

namespace {

struct Place {
    const char* placeholder;
    bool flipped;
    Color tint;
};
constexpr Place PLACES[] = {{"placeholderFirst", false, 0xD5DFE6},
                            {"placeholderSecond", true, 0xBEC7CE},
                            {"placeholderThird", false, 0xBEC7CE}};

}  // namespace

EventStatues::EventStatues(const std::vector<Ref<CharacterData>>& leaders) : GameSprite("event/EventStatues") {
    for (std::size_t i = 0; i < std::min(leaders.size(), std::size(PLACES)); ++i) {
        const Place& place = PLACES[i];
        const Ref<CharacterDisplay> figure = leaders[i]->toCharacterDisplay();
        figure->convertToStillframe();
        Util::greyscale(figure.get());
        figure->setColor(Util::getColorMatrixFilter(place.tint));
        if (place.flipped)
            figure->setScaleX(-figure->scaleX());
        Util::usePlaceHolder(part<DisplayObject>(place.placeholder), *figure, false);
    }
}
