/*
 * Presents a familiar and lets its figure act out its abilities. Once the figure has loaded it
 * stands idle; a press on an ability row plays that ability's animation and disables the rows, and
 * the end of the animation enables them again.
 */
#include "ui/familiar/FamiliarWindow.h"

#include "events/assets/AssetEvent.h"
#include "model/assets/ClipAsset.h"
#include "model/character/Character.h"
#include "model/game/GameModifierTypes.h"
#include "model/game/GameTexts.h"
#include "model/platform/AppInfo.h"
#include "ui/craft/StatsTile.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/Spinner.h"

FamiliarWindow::FamiliarWindow(const Ref<FamiliarRef>& familiar)
    : GameSpriteWindow("familiar/FamiliarWindow"),
      _familiar(familiar),
      _figure(familiar->getDisplayAsset(true, 2)) {
    // The stats follow from the player's own total, and their power goes into both the description
    // and the ability rows.
    const CharacterStats stats = familiar->getStats(me().getTotalStats().total());
    const GameModifiers& modifiers = familiar->modifiers();
    showText("nameTxt", familiar->coloredName());
    showText("descTxt", Util::parseItemString(familiar->desc(), modifiers, stats.power,
                                              GameModifier::getTypeTotal(modifiers, GameModifier::TYPE_POWER_MULT)));
    place("stats", make<StatsTile>(stats, modifiers, StatsTile::ALL));

    std::vector<Ref<AbilityListTile>> rows;
    for (const Ref<AbilityRef>& ability : familiar->abilities()) {
        rows.push_back(make<AbilityListTile>(ability, stats.power, 0));
        onPress(*rows.back(), [=, this] { perform(*ability); });
    }
    list.setTiles(rows);

    // The spinner turns only if there is a figure to wait for; onFigureLoaded stops it.
    showSpinner(part<Clip>("loadingIcon"), _figure != nullptr);
    if (_figure) {
        place("figure", _figure).whenLoaded(this, &FamiliarWindow::onFigureLoaded);
        _figure->on(AssetEvent::ANIMATION_END, this, [this] { enableAbilities(true); });
    }
    listenForClose();
}

void FamiliarWindow::onFigureLoaded() {
    showSpinner(part<Clip>("loadingIcon"), false);
    if (auto* clip = dynamic_cast<ClipAsset*>(_figure.get()))
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    // Darkens a familiar that could be had but was never owned. One that is not obtainable is
    // shown as it is.
    if (_familiar->obtainable && !me().hasOwnedItem(*_familiar) && !AppInfo::TESTING)
        Util::adjustBrightness(_figure.get(), -1);
}

void FamiliarWindow::perform(const AbilityRef& ability) {
    auto* clip = dynamic_cast<ClipAsset*>(_figure.get());
    // Only an idle clip may start, so a press during another ability is ignored, as is one on a
    // figure that is no clip.
    if (!clip || clip->label() != ClipAsset::ANIMATION_IDLE)
        return;
    clip->stopAnimation();
    // If the ability's animation does not start, the clip has already been stopped and must be set
    // idle again. The rows then stay enabled.
    if (clip->playAnimation(ability.animation, false, 1, ClipAsset::ANIMATION_IDLE))
        enableAbilities(false);
    else
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
}

void FamiliarWindow::enableAbilities(bool enabled) {
    for (AbilityListTile* row : list.madeTiles<AbilityListTile>())
        Util::setObjectEnabled(row, enabled);
}
