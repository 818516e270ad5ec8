/*
 * Puts together the text of a tutorial step. A table names, for each step, the functions that
 * supply the values for its text; getText finds the row, calls those functions in order and hands
 * the results on to be filled in. Because the table holds functions and not finished strings, the
 * words and numbers are fetched each time a text is asked for.
 */
#include "model/tutorial/TutorialSteps.h"

#include <algorithm>

#include "model/currency/CurrencyRef.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/variable/VariableBook.h"
#include "runtime/text/Utf.h"

namespace {

// The values that the texts have placeholders for.
namespace word {

using Word = std::string (*)();

// On phones a tap shows an item's tooltip; elsewhere a click acts at once.
std::string viewOr(TextKey action) {
    // The action is a text key that is called only off the phone. For ITEM_EQUIP_ICON, a phone
    // gets the word for viewing and a desktop the word for equipping, both in lower case.
    return toLower(AppInfo::isMobile() ? lang::UI_VIEW() : action());
}

// These lambdas capture nothing, so they convert to plain function pointers and can stand in a
// constexpr table. A capture would break that.
constexpr Word CURSOR = [] { return TutorialSteps::getCursorText(); };
constexpr Word LOWER_CURSOR = [] { return TutorialSteps::getCursorText(true); };
constexpr Word ABILITY = [] { return lang::ABILITY_NAME(); };
constexpr Word ABILITIES = [] { return lang::ABILITY_PLURAL_NAME(); };
constexpr Word METER = [] { return lang::ABILITY_METER_SHORT_NAME(); };
constexpr Word DAILY_QUEST = [] { return lang::DAILY_QUEST_NAME(); };
constexpr Word ENERGY = [] { return CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_ENERGY); };
// The gain is read from the variables when the text is built, so the text follows the data and no
// number is repeated here.
constexpr Word ENERGY_GAIN = [] { return Util::numberText(VariableBook::energyIncrease()); };
constexpr Word POINT_GAIN = [] { return Util::numberText(VariableBook::characterPointIncrease()); };
constexpr Word FAMILIAR = [] { return ItemRef::getItemName(ItemRef::ITEM_TYPE_FAMILIAR); };
constexpr Word MOUNT = [] { return ItemRef::getItemName(ItemRef::ITEM_TYPE_MOUNT); };
constexpr Word MOUNTS = [] { return ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT); };
constexpr Word PET = [] { return EquipmentRef::getEquipmentTypeName(EquipmentRef::EQUIPMENT_TYPE_PET); };
constexpr Word PETS = [] { return EquipmentRef::getEquipmentTypeNamePlural(EquipmentRef::EQUIPMENT_TYPE_PET); };

}  // namespace word

// One step with up to four values. A text that needs a fifth requires a longer array here.
struct StepText {
    int step;
    // Filled from the front, in the order in which the values are handed on. Unused places are
    // null and are skipped, so a gap would move the later values forward.
    word::Word values[4] = {};
    // Passed on to numberedText as it is. The three stat steps are the ones that set it.
    bool green = false;
};

// Returns null for a step without a row. Otherwise the pointer leads into a static table and stays
// valid.
const StepText* textOf(int step) {
    using enum TutorialSteps::Step;
    using namespace word;
    // The rows may stand in any order, but a second row for the same step would never be reached.
    // A step whose text takes no values still needs its row, as PVP_BUTTON has, or getText would
    // return the question mark. A word needed twice is listed twice: BATTLE_ABILITY_CONSERVE
    // passes the plural ability name, the meter's name and the plural again. LEVEL_UP fills all
    // four places: energy gain, energy name, point gain and cursor word.
    static constexpr StepText TEXTS[] = {
        {ZONE_BUTTON, {CURSOR}},
        {ZONE_BUTTON_CONTINUE, {CURSOR}},
        {ZONE_NODE, {CURSOR}},
        {ZONE_NODE_ENTER, {CURSOR}},
        {ZONE_NODE_FAMILIAR},
        {ZONE_NODE_PLAYERS},
        {DUNGEON_NODE, {CURSOR}},
        {BATTLE_ABILITY_BASIC, {ABILITY}},
        {BATTLE_ABILITY_ADVANCED, {ABILITIES, METER}},
        {BATTLE_ABILITY_CONSERVE, {ABILITIES, METER, ABILITIES}},
        {BATTLE_CONSUMABLES},
        {ITEM_EQUIP_ICON, {CURSOR, [] { return viewOr(lang::UI_EQUIP); }}},
        {ITEM_EQUIP_BUTTON, {CURSOR}},
        {LEVEL_UP, {ENERGY_GAIN, ENERGY, POINT_GAIN, CURSOR}},
        {STAT_POWER, {[] { return lang::STAT_POWER(); }}, true},
        {STAT_STAMINA, {[] { return lang::STAT_STAMINA(); }}, true},
        {STAT_AGILITY, {[] { return lang::STAT_AGILITY(); }}, true},
        {FAMILIAR_CAPTURE_FIRST, {FAMILIAR, CURSOR}},
        {FAMILIAR_CAPTURE_SECOND, {FAMILIAR}},
        {TEAM_SELECT_BUTTON, {CURSOR}},
        {PVP_BUTTON},
        {PVP_PLAY_BUTTON, {CURSOR}},
        {AUTO_PILOT_BUTTON, {LOWER_CURSOR}},
        {CRAFT_BUTTON, {CURSOR}},
        {CRAFT_UPGRADE_ICON, {CURSOR}},
        {CRAFT_UPGRADE_BUTTON, {CURSOR}},
        {CRAFT_EXCHANGE_TAB, {CURSOR}},
        {SHOP_BUTTON, {CURSOR}},
        {SHOP_ITEM_TILE, {CURSOR, [] { return viewOr(lang::UI_BUY); }}},
        {ITEM_PURCHASE_BUTTON, {CURSOR}},
        {GUILD_BUTTON},
        {ITEM_UPGRADE_BUTTON, {CURSOR}},
        {EXTRA_STATS_ICON, {CURSOR}},
        {EXTRA_STATS_BUTTON, {CURSOR}},
        {DAILY_REWARDS_BUTTON},
        {CONSUMABLE_USE_ICON},
        {PET_EQUIP_ICON, {PET, PETS}},
        {INVENTORY_UPGRADE_TILE},
        {INVENTORY_UPGRADE_ICON, {CURSOR}},
        {ZONE_COMPLETE, {CURSOR}},
        {BATTLE_TARGET_SELECT, {ABILITY}},
        {ITEM_ABILITY_UPGRADE_ICON, {ABILITIES}},
        {ZONE_NODE_DEFEAT},
        {ABILITY_DESCRIPTION_MOBILE, {ABILITY}},
        {DAILY_QUEST_BUTTON, {DAILY_QUEST, CURSOR}},
        {DAILY_QUEST_LOOT, {CURSOR, DAILY_QUEST}},
        {MOUNT_MATERIAL, {MOUNTS}},
        {MOUNT_SUMMON, {MOUNT}},
        {MOUNT_EQUIP, {CURSOR, MOUNT}},
        {MOUNT_SUMMON_BUTTON, {CURSOR, [] { return lang::UI_SUMMON(); }, MOUNT}},
        {FISHING_START, {CURSOR, [] { return lang::UI_START(); }}},
        {FISHING_CASTING, {CURSOR, [] { return lang::UI_CAST(); }}},
        {FISHING_CATCHING, {CURSOR, [] { return lang::UI_CATCH(); }}},
        {FISHING_BUTTON, {CURSOR}},
        {FISHING_BAIT, {CURSOR}},
        {FISHING_TRAVEL, {CURSOR}},
    };
    const auto found = std::ranges::find(TEXTS, step, &StepText::step);
    return found == std::end(TEXTS) ? nullptr : found;
}

}  // namespace

std::string TutorialSteps::getText(int step) {
    const StepText* row = textOf(step);
    // A step without a row shows a question mark, so callers get a visible text for any number.
    if (!row)
        return lang::UI_QUESTION_MARK();
    TextValues values;
    // Calls the functions now and leaves out the null places, so ZONE_BUTTON hands on one value
    // and not four.
    for (word::Word value : row->values)
        if (value)
            values.emplace_back(value());
    // The step's number helps to select the text, between the prefix and the suffix. Giving a step
    // another number therefore means moving its text in the language data as well.
    return numberedText(lang::TUTORIAL_PREFIX, step, lang::TUTORIAL_SUFFIX_DESC, values, row->green);
}

// Gives the word for tapping on phones and for clicking elsewhere. Its case is left as the
// language data has it unless lower case is asked for, as the auto pilot step does through
// LOWER_CURSOR.
std::string TutorialSteps::getCursorText(bool lowercase) {
    const std::string text = AppInfo::isMobile() ? lang::UI_TAP() : lang::UI_CLICK();
    return lowercase ? toLower(text) : text;
}
