#include "ui/brawl/BrawlCreateDifficultyWindow.h"

#include "dalcs/BrawlDALC.h"
#include "model/brawl/BrawlRoom.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "ui/brawl/BrawlDropdown.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/CheckBox.h"

BrawlCreateDifficultyWindow::BrawlCreateDifficultyWindow(const Ref<BrawlRef>& brawl)
    : GameSpriteWindow("brawl/BrawlCreateDifficultyWindow"),
      _brawl(brawl),
      _tier(place("tier", BrawlDropdown::ofTiers(brawl.get(), saveState().getBrawlTierSelected(me().id(), *brawl),
                                                 BrawlDropdown::ROWS))),
      _private(place("private", make<CheckBox>(lang::UI_PRIVATE(), !saveState().getBrawlPublicSelected(me().id())))) {
    _tier.on(Event::CHANGE, this, [this] {
        saveState().setBrawlTierSelected(me().id(), *_brawl, _tier.chosenID());
        offerDifficulties();
    });
    _private.on(Event::CHANGE, this, [this] { saveState().setBrawlPublicSelected(me().id(), !_private.checked()); });
    onPress("createBtn", &BrawlCreateDifficultyWindow::doCreate);
    listenForClose();
    offerDifficulties();
}

const BrawlTierRef* BrawlCreateDifficultyWindow::getTierRef() const {
    return _brawl->getTier(_tier.chosenID());
}

Ref<BrawlDifficultyRef> BrawlCreateDifficultyWindow::getDifficultyRef() const {
    const BrawlTierRef* tier = getTierRef();
    const BrawlTierDifficultyRef* entry = tier ? tier->getDifficulty(_difficulty->chosenID()) : nullptr;
    return entry ? entry->difficultyRef : nullptr;
}

void BrawlCreateDifficultyWindow::offerDifficulties() {
    const int saved = saveState().getBrawlDifficultySelected(me().id(), *_brawl);
    _difficulty = &place("difficulty", BrawlDropdown::ofDifficulties(getTierRef(), saved, BrawlDropdown::ROWS));
    _difficulty->on(Event::CHANGE, this, [this] {
        saveState().setBrawlDifficultySelected(me().id(), *_brawl, _difficulty->chosenID());
        update();
    });
    update();
}

void BrawlCreateDifficultyWindow::update() {
    const Ref<BrawlDifficultyRef> difficulty = getDifficultyRef();
    showText("energyTxt", difficulty ? Util::numberFormat(difficulty->energy) : "");
    Util::setObjectEnabled(&part<DisplayObject>("createBtn"), difficulty != nullptr);
}

void BrawlCreateDifficultyWindow::doCreate() {
    const BrawlRules rules{.isPublic = !_private.checked()};
    ask(*this, BrawlDALC::doCreate(_brawl->id, getTierRef()->id, getDifficultyRef()->id, rules),
        {.show = showBrawlRoomWindow});
}
