/*
 * Fills the information window with the player's own figures. The window opens with an empty list
 * and a loading tile, and created() asks the server for the stats. When the reply arrives, four
 * sections are built: the general one mixes the reply with local data, the stats and bonuses come
 * from the local character alone, and the record comes from the reply alone. A refusal leaves the
 * list empty and shows the error.
 */
#include "ui/character/CharacterInfoWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/LoadingTile.h"

namespace {

// The rows appear in this order, below the three stats and their total. addModifierRows() puts a
// percent sign after each value, so only modifiers that read as percentages belong in this list
// and the next.
constexpr int COMBAT_MODIFIERS[] = {GameModifier::TYPE_POWER_MULT,         GameModifier::TYPE_STAMINA_MULT,
                                    GameModifier::TYPE_AGILITY_MULT,       GameModifier::TYPE_CRIT_CHANCE,
                                    GameModifier::TYPE_CRIT_MULT,          GameModifier::TYPE_EVADE_CHANCE,
                                    GameModifier::TYPE_BLOCK_CHANCE,       GameModifier::TYPE_HEALTH_DRAIN,
                                    GameModifier::TYPE_DAMAGE_RETURN,      GameModifier::TYPE_DEFLECT_CHANCE,
                                    GameModifier::TYPE_ABSORB_CHANCE,      GameModifier::TYPE_DAMAGE_RECEIVE_BONUS,
                                    GameModifier::TYPE_DOUBLE_TURN_CHANCE, GameModifier::TYPE_DOUBLE_HIT_CHANCE,
                                    GameModifier::TYPE_REDIRECT_CHANCE,    GameModifier::TYPE_QUAD_TURN_CHANCE};
constexpr int BONUS_MODIFIERS[] = {GameModifier::TYPE_MAGIC_FIND, GameModifier::TYPE_GOLD_MULT,
                                   GameModifier::TYPE_EXP_MULT, GameModifier::TYPE_MOVEMENT_SPEED_MULT,
                                   GameModifier::TYPE_FAMILIAR_CHANCE};

// The number passes through a double, which holds whole numbers exactly up to 2 to the power of
// 53.
std::string inFull(std::int64_t number) {
    return Util::numberFormat(double(number), false);
}

void addModifierRows(CharacterInfoData& section, std::span<const int> types) {
    // Fetched once for the whole section, and then totalled separately for each type.
    const GameModifiers modifiers = me().getModifiers();
    for (int type : types)
        section.addValue(
            GameModifier::getTypeName(type),
            GameModifier::getTypeValueString(type, GameModifier::getTypeTotal(modifiers, type), false, false) + "%");
}

CharacterInfoData getGeneralSection(const Message& reply) {
    // The familiar row compares the player's count with the entries that can be obtained, not with
    // the size of the whole book.
    const auto obtainable = std::ranges::count_if(FamiliarBook::rows(), &FamiliarRef::obtainable);
    // The offset is larger than the 20 of the other sections, which leaves more room for long
    // values such as a playing time or a pair of counts.
    CharacterInfoData section{lang::UI_GENERAL(), 100};
    section.addValue(lang::UI_LEVEL(), inFull(me().level()));
    section.addValue(lang::UI_EXPERIENCE(), inFull(me().exp()));
    // A player of level 41 sees the experience for level 42. Adding 1.0 makes the sum a double, so
    // it cannot overflow as an integer would, and the result is brought back into range
    // afterwards.
    section.addValue(lang::UI_NEXT_LEVEL(),
                     Util::numberFormat(Character::getLevelExp(Util::saturated(me().level() + 1.0)), false));
    // The one row of this section that needs the server's reply.
    section.addValue(lang::UI_TIME_PLAYED(), Util::timeFormatClean(double(reply.get(wire::CHARACTER_LOGIN_SECONDS))));
    section.addValue(lang::UI_FRIENDS(),
                     inFull(std::ssize(me().friends.all())) + " / " + inFull(VariableBook::friendsMax()));
    section.addValue(ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR),
                     inFull(me().getFamiliarCount()) + " / " + inFull(obtainable));
    return section;
}

CharacterInfoData getStatsSection() {
    const CharacterStats totals = me().getTotalStats();
    CharacterInfoData section{lang::UI_STATS(), 20};
    for (Stat stat : {STAT_POWER, STAT_STAMINA, STAT_AGILITY})
        section.addValue(CharacterStats::getStatName(stat), inFull(totals[stat]));
    section.addValue(lang::UI_TOTAL_STATS(), inFull(totals.total()));
    addModifierRows(section, COMBAT_MODIFIERS);
    return section;
}

CharacterInfoData getBonusSection() {
    CharacterInfoData section{lang::UI_BONUSES(), 20};
    addModifierRows(section, BONUS_MODIFIERS);
    return section;
}

CharacterInfoData getRecordSection(const Message& reply) {
    // Each label stands beside its counter, so a new row takes one line here. The labels are kept
    // as keys and become text only in the loop below.
    const std::pair<TextKey, std::int64_t> rows[] = {
        {lang::STAT_PVE_WINS, reply.get(wire::CHARACTER_PVE_WINS)},
        {lang::STAT_PVE_LOSSES, reply.get(wire::CHARACTER_PVE_LOSSES)},
        {lang::STAT_PVP_WINS, reply.get(wire::CHARACTER_PVP_WINS)},
        {lang::STAT_PVP_LOSSES, reply.get(wire::CHARACTER_PVP_LOSSES)},
        {lang::STAT_GVG_WINS, reply.get(wire::CHARACTER_GVG_WINS)},
        {lang::STAT_GVG_LOSSES, reply.get(wire::CHARACTER_GVG_LOSSES)},
        {lang::STAT_DUEL_WINS, reply.get(wire::CHARACTER_DUEL_WINS)},
        {lang::STAT_DUEL_LOSSES, reply.get(wire::CHARACTER_DUEL_LOSSES)},
        {lang::STAT_DUNGEONS_COMPLETED, reply.get(wire::CHARACTER_DUNGEONS_COMPLETED)},
        {lang::STAT_RAIDS_COMPLETED, reply.get(wire::CHARACTER_RAIDS_COMPLETED)},
        {lang::STAT_GAUNTLETS_COMPLETED, reply.get(wire::CHARACTER_GAUNTLETS_COMPLETED)},
        {lang::STAT_RIFTS_COMPLETED, reply.get(wire::CHARACTER_RIFTS_COMPLETED)},
        {lang::STAT_DAMAGE_GIVEN, reply.get(wire::CHARACTER_DAMAGE_GIVEN)},
        {lang::STAT_DAMAGE_RECEIVED, reply.get(wire::CHARACTER_DAMAGE_RECEIVED)},
        {lang::STAT_HEALING_GIVEN, reply.get(wire::CHARACTER_HEALING_GIVEN)},
        {lang::STAT_HEALING_RECEIVED, reply.get(wire::CHARACTER_HEALING_RECEIVED)},
        {lang::STAT_CONSUMABLES_USED, reply.get(wire::CHARACTER_CONSUMABLES_USED)},
        {lang::STAT_ENEMIES_KILLED, reply.get(wire::CHARACTER_ENEMIES_KILLED)},
    };
    CharacterInfoData section{lang::UI_OTHER(), 20};
    for (const auto& [name, count] : rows)
        section.addValue(name(), inFull(count));
    return section;
}

}  // namespace

// The base class gets no sections, as they depend on a reply that is requested only in created().
CharacterInfoWindow::CharacterInfoWindow() : CharacterInfoListWindow(std::vector<CharacterInfoData>()) {
    // The list is empty only while the reply is awaited, or after a refusal.
    list.setEmptyText("");
}

void CharacterInfoWindow::created() {
    CharacterInfoListWindow::created();
    LoadingTile* loadingIcon = addChild(make<LoadingTile>());
    // Both handlers below take this tile away again. It may be gone once it has left its parent,
    // so neither may use the pointer after that.
    loadingIcon->play();
    // The tile already marks the wait, so no loading text is given.
    ask(*this, CharacterDALC::doGetStats(),
        {.disable = false,
         .loading = std::nullopt,
         .show =
             [=, this](const Message& reply) {
                 loadingIcon->removeFromParent();
                 // The local sections are also built now, so they show the character as it is when
                 // the reply arrives, not as it was when the window opened.
                 showSections(
                     {getGeneralSection(reply), getStatsSection(), getBonusSection(), getRecordSection(reply)});
             },
         .failed =
             [=](int errorCode) {
                 // Without this the tile would go on playing over a list that stays empty.
                 loadingIcon->removeFromParent();
                 showErrorCode(errorCode);
             }});
}
