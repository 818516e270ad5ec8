#include "ui/battle/BattleCaptures.h"

#include "dalcs/BattleDALC.h"
#include "model/achievement/Achievements.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/familiar/FamiliarBook.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/display/Shape.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleCaptureWindow.h"
#include "ui/battle/BattleText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayEffects.h"

namespace {

bool declinesByItself(const FamiliarRef& familiar) {
    const Ref<RarityRef> rarity = familiar.rarityRef();
    return me().getItemQty(familiar) > 0 && saveState().declineFamiliarDupes() && rarity &&
           SaveState::getDeclineFamiliarRarity(*rarity, saveState().getDeclineFamiliarRarities(me().id()));
}

}  // namespace

// A familiar that the tables lack, or that has no price, cannot be offered.
void BattleCaptures::offerNext() {
    if (DialogManager::find<BattleCaptureWindow>())
        return;
    BattleEntity& entity = *_offered.front();
    if (!BattleCaptureWindow::canOffer(entity) || declinesByItself(*entity.captureFamiliarRef))
        return decline(entity);
    auto* window = DialogManager::showDialog(
        make<BattleCaptureWindow>(*_battle.field, entity, [this, &entity] { decline(entity); }),
        {.currencies = {CurrencyRef::CURRENCY_CREDITS, CurrencyRef::CURRENCY_GOLD}});
    // What comes of the decision may have been played already. If not, it is still to come.
    window->on(Event::CLOSE, this, [this, &entity] {
        if (std::ranges::count(_offered, &entity) == 0)
            _battle.queue->append({});
    });
}

// Whatever the server answers, the familiar is not offered again.
void BattleCaptures::decline(const BattleEntity& entity) {
    BattleDALC::doCaptureDecline(entity.index);
    forget(entity);
}

void BattleCaptures::doActionCaptureSet(const Message& record) {
    BattleEntity* entity = _battle.field->entityOf(record);
    if (!entity)
        return;
    if (!record.get(wire::BATTLE_ENTITY_CAPTURE_ENABLED))
        forget(*entity);
    else if (!_battle.replay && std::ranges::count(_offered, entity) == 0)
        _offered.emplace_back(entity);
}

void BattleCaptures::doActionCaptureComplete(const Message& record) {
    BattleEntity* entity = _battle.field->entityOf(record);
    if (!entity)
        return;
    const bool success = record.get(wire::BATTLE_ENTITY_CAPTURE_SUCCESS);
    const BattleText::Options options{.at = {entity->x(), entity->y() - entity->hitbox.height()}, .duration = 5};
    _battle.field->showTexts(
        {success ? make<BattleText>(lang::BATTLE_CAPTURE_SUCCESS(), BattleText::COLOR_YELLOW, options)
                 : make<BattleText>(lang::BATTLE_CAPTURE_FAILED(), BattleText::COLOR_ORANGE, options)});
    AudioManager::playSoundLink(success ? SoundRef::FAMILIAR_SUCCESS : SoundRef::FAMILIAR_FAIL);
    // Long enough to read the answer, at any speed: after the last familiar the victory covers it.
    const double pause = 1 / Util::testingSpeed();
    const std::function<void()> done = _battle.queue->hold();
    if (!success) {
        entity->playAnimation(ClipAsset::ANIMATION_HIT, false);
        return DelayFunction::delay(pause, this, done);
    }
    entity->walkTo({BattleField::getOffscreenPosition(true), entity->y()}, pause, [entity, done] {
        entity->remove();
        done();
    });
    updateAchievements();
}
