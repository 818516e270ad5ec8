#include "ui/battle/BattleGainsPanel.h"

#include "events/character/CharacterEvent.h"
#include "events/game/GameEvent.h"
#include "model/achievement/Achievements.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyBook.h"
#include "model/equipment/Equipment.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/music/MusicBook.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundBook.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "runtime/display/Stage.h"
#include "ui/battle/LevelUpSign.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"
#include "ui/utility/FillBar.h"

namespace {

double countFrames(bool animate) {
    return animate && !AppInfo::TESTING ? Screen::STAGE().frameRate() * 1.25 : 1;
}

std::vector<Ref<ItemIcon>> makeLootTiles(const ItemDatas& items) {
    std::vector<Ref<ItemIcon>> tiles;
    for (const ItemData& stack : ItemData::sortLoot(items)) {
        tiles.push_back(make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}));
        tiles.back()->setItemTooltipType(getItemTooltipType(*stack.itemRef));
    }
    return tiles;
}

std::string gainText(std::int64_t gain, int currencyID, Color color) {
    const Ref<CurrencyRef> currency = CurrencyBook::lookup(currencyID);
    return Util::colorString("+" + Util::numberFormat(double(gain)), color) + (currency ? " " + currency->name() : "");
}

}  // namespace

BattleGainsPanel::BattleGainsPanel(const BattleGains& gains, bool animate)
    : GameSprite("battle/BattleGainsPanel"),
      levelUp(Character::getExpLevel(double(me().exp() - gains.exp)) != me().level()),
      tiles(makeLootTiles(gains.items)),
      levelUpSign(make<LevelUpSign>()),
      _exp(me().exp(), gains.exp, countFrames(animate)),
      _gold(me().gold(), gains.gold, countFrames(animate)),
      _level(Character::getExpLevel(double(_exp.current()))) {
    statsBtn.setVisible(false);
    showText("goldNameTxt", gainText(_gold.pending(), CurrencyRef::CURRENCY_GOLD, 0xFFFF77));
    showText("expNameTxt", gainText(_exp.pending(), CurrencyRef::CURRENCY_EXP, 0xFF77FF));
    onPress(statsBtn, &BattleGainsPanel::showStats);
    me().equipment->addEventListener(Event::CHANGE, this, &BattleGainsPanel::compareLoot);
    me().addEventListener(CharacterEvent::STATS_CHANGE, this, &BattleGainsPanel::onStatsChange);
    me().addEventListener(CharacterEvent::POINTS_CHANGE, this, &BattleGainsPanel::onStatsChange);
    compareLoot();
    BattleGainsPanel::update();
}

BattleGainsPanel::~BattleGainsPanel() = default;

void BattleGainsPanel::startCount() {
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &BattleGainsPanel::onFrame);
}

void BattleGainsPanel::onFrame() {
    _exp.step();
    _gold.step();
    if (double(_exp.current()) >= Character::getLevelExp(Util::saturated(_level + 1.0))) {
        _level = Character::getExpLevel(double(_exp.current()));
        if (!statsBtn.visible())
            showLevelUp();
    }
    update();
    if (_exp.pending() > 0 || _gold.pending() > 0)
        return;
    _counted = true;
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &BattleGainsPanel::onFrame);
    dispatchEvent(Event::COMPLETE);
}

void BattleGainsPanel::showLevelUp() {
    statsBtn.setVisible(true);
    Util::zoomIn(&statsBtn);
    levelUpSign->show();
    DelayFunction::delay(0.5, this, [this] { Util::glow(&statsBtn); });
    AudioManager::playSoundLink(SoundRef::LEVEL_UP);
    FernwickAnalytics::updateCommonFields();
    updateAchievements();
    dispatchEvent(Event::CHANGE);
}

void BattleGainsPanel::update() {
    const double base = Character::getLevelExp(_level),
                 span = Character::getLevelExp(Util::saturated(_level + 1.0)) - base;
    const double reached = double(_exp.current()) - base;
    showText("goldTxt", Util::numberFormat(double(_gold.current())));
    showText("levelTxt", lang::UI_LEVEL() + " " + Util::numberFormat(_level));
    showText("expTxt", Util::numberFormat(reached) + " / " + Util::numberFormat(span));
    fillBar(part<Clip>("expBar"), reached / span);
}

void BattleGainsPanel::compareLoot() {
    for (const Ref<ItemIcon>& tile : tiles)
        tile->showComparison();
}

void BattleGainsPanel::onStatsChange() {
    compareLoot();
    statsBtn.setVisible(statsBtn.visible() && me().points() > 0);
}

void BattleGainsPanel::showStats() {
    if (GameScreen* window = showCharacterStatWindow())
        window->on(Event::CLOSE, this, [this] { dispatchEvent(Event::CHANGE); });
}

void playVictoryFanfare(GameScreen& view) {
    AudioManager::stopMusic();
    const Ref<SoundRef> fanfare = SoundBook::lookup(SoundRef::VICTORY);
    if (!fanfare)
        return;
    AudioManager::playSound(fanfare);
    const auto follow = [&view, fanfare = fanfare.get()] {
        DelayFunction::delay(fanfare->duration(), &view, [&view] {
            if (view.stage() && !view.scrollingOut())
                AudioManager::playMusicLink(MusicRef::LINK_VICTORY);
        });
    };
    // It begins when it has come, and only then its length is known. While the game is muted, nothing is on its way.
    if (fanfare->loading())
        fanfare->on(Event::COMPLETE, &view, follow);
    else
        follow();
}
