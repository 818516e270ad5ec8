/*
 * Shows a teammate's figure, name and stats. The stats are worked out once, from the rules given
 * to the constructor, but their texts are set only by updateStats(), which needs ranges to colour
 * them. The figure is put in its place at once and gets its final position and size when it has
 * loaded.
 */
#include "ui/team/TeamObject.h"

#include "model/assets/ClipAsset.h"
#include "model/familiar/FamiliarBook.h"
#include "ui/display/DisplayPlace.h"

namespace {

constexpr double FIGURE_SCALE = 2;

}  // namespace

TeamObject::TeamObject(const TeammateData& teammate, const TeamRules& rules)
    : GameSprite("team/TeamObject"),
      data(teammate),
      stats(teammate.stats(rules)),
      _figure(teammate.getAsset(FIGURE_SCALE)) {
    setMouseEnabled(false);
    setMouseChildren(false);
    showText("nameTxt", data.name());
    if (!_figure)
        return;
    Util::usePlaceHolder(figurePlace(), *_figure, false, false);
    _figure->whenLoaded(this, &TeamObject::onFigureLoaded);
}

TeamObject::~TeamObject() = default;

// Every type other than a player uses the place of the familiar.
DisplayObject& TeamObject::figurePlace() const {
    return part<Sprite>("portrait").part<DisplayObject>(data.type == TeammateData::TYPE_PLAYER ? "player" : "familiar");
}

// Needs a figure, which a teammate may lack. One at x = 12 whose place is at x = 10 gives 2.
Point TeamObject::figureOffset() const {
    const DisplayObject& home = figurePlace();
    return {_figure->x() - home.x(), _figure->y() - home.y()};
}

void TeamObject::onFigureLoaded() {
    auto* clip = dynamic_cast<ClipAsset*>(_figure.get());
    // A figure that is no clip stays as it was placed.
    if (!clip)
        return;
    clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    if (const Ref<FamiliarRef> familiar = data.familiarRef()) {
        clip->setPosition(clip->x() + familiar->selectOffset.x, clip->y() + familiar->selectOffset.y);
        // Multiplying keeps the scale and any mirroring that the figure already has: -2 with a
        // selectScale of 1.5 becomes -3.
        clip->setScaleX(clip->scaleX() * familiar->selectScale);
        clip->setScaleY(clip->scaleY() * familiar->selectScale);
    }
}

void TeamObject::updateStats(const StatRanges& ranges) {
    showText("powerTxt", ranges.power.colored(stats.power));
    showText("staminaTxt", ranges.stamina.colored(stats.stamina));
    showText("agilityTxt", ranges.agility.colored(stats.agility));
}
