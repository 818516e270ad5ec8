/*
 * Turns the profiles of the leaders into motionless grey figures and sets them on the plinths of
 * the layout. The constructor does all the work: the index of a row picks its entry in the table
 * of places, which gives the placeholder, the tint and whether the figure is mirrored.
 */
#include "ui/event/EventStatues.h"

#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/instance/Instance.h"

namespace {

// Lifts the shadows towards the colour of the plinths, so that dark armour looks like stone too.
constexpr ColorMatrix STONE{{{{1.25f, 0, 0, 36}, {0, 1.2f, 0, 22}, {0, 0, 1.05f, 58}}}};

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
    // The shorter list ends the loop: five leaders fill three places, two leave the third empty.
    for (std::size_t i = 0; i < std::min(leaders.size(), std::size(STATUE_PLACES)); ++i) {
        // The index still advances, so the third does not move up when the second is missing.
        if (!leaders[i].data)
            continue;
        const StatuePlace& place = STATUE_PLACES[i];
        const Ref<CharacterDisplay> figure = leaders[i].data->toCharacterDisplay(Instance::OBJECT_SCALE);
        // A pet would hover in front of the next statue.
        if (Asset* pet = figure->petAsset())
            pet->setVisible(false);
        figure->convertToStillframe();
        Util::greyscale(figure.get());
        figure->setColor(STONE * Util::getColorMatrixFilter(place.tint));
        // Only the sign changes, so the figure keeps its size.
        if (place.flipped)
            figure->setScaleX(-figure->scaleX());
        Util::usePlaceHolder(part<DisplayObject>(place.placeholder), *figure, false);
    }
}
