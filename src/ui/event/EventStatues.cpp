#include "ui/event/EventStatues.h"

#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/instance/Instance.h"

namespace {

// A quarter larger than life.
constexpr double STATUE_SCALE = 1.25 * Instance::OBJECT_SCALE;

// Lifts the shadows towards the colour of the plinths, so that dark armour looks like stone too.
constexpr ColorMatrix STONE{{{{0.95f, 0, 0, 52}, {0, 0.9f, 0, 42}, {0, 0, 0.85f, 64}}}};

struct StatuePlace {
    const char* placeholder;
    bool flipped;
    Color tint;
};
constexpr StatuePlace STATUE_PLACES[] = {{"placeholderFirst", false, 0xD5DFE6},
                                         {"placeholderSecond", true, 0xBEC7CE},
                                         {"placeholderThird", false, 0xBEC7CE}};

}  // namespace

EventStatues::EventStatues(const LeaderboardDatas& leaders) : GameSprite("event/EventStatues") {
    for (std::size_t i = 0; i < std::min(leaders.size(), std::size(STATUE_PLACES)); ++i) {
        if (!leaders[i].data)
            continue;
        const StatuePlace& place = STATUE_PLACES[i];
        const Ref<CharacterDisplay> figure = leaders[i].data->toCharacterDisplay(STATUE_SCALE);
        figure->convertToStillframe();
        Util::greyscale(figure.get());
        figure->setColor(STONE * Util::getColorMatrixFilter(place.tint));
        if (place.flipped)
            figure->setScaleX(-figure->scaleX());
        Util::usePlaceHolder(part<DisplayObject>(place.placeholder), *figure, false);
    }
}
