/*
 * Turns an error code into a text for the player in three steps. A missing answer has a text of
 * its own, a lacking currency shares one text that names the currency, and every other code gets a
 * text numbered by the code, with the values that valuesOf() supplies. Those values are read at
 * the time of the call.
 */
#include "model/language/ErrorMessage.h"

#include "model/character/LoggedInPlayer.h"
#include "model/currency/CurrencyRef.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"

namespace ErrorCode {

namespace {

// The current value that an error's text mentions. Most texts have none.
TextValues valuesOf(int code) {
    switch (code) {
        case NO_MAINHAND:
            return {EquipmentRef::getEquipmentTypeName(EquipmentRef::EQUIPMENT_TYPE_MAINHAND)};
        case DUNGEON_CONSUMABLE_LIMIT:
            return {Util::numberFormat(VariableBook::dungeonConsumableLimit()),
                    ItemRef::getItemName(ItemRef::ITEM_TYPE_CONSUMABLE)};
        // Honor is handled here and not in getMissingCurrency(), so it has its own numbered text,
        // and callers of that method get 0 for it.
        case NOT_ENOUGH_HONOR:
            return {CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_HONOR)};
        case BATTLE_CONSUMABLE_LIMIT:
        case BATTLE_CONSUMABLE_DISABLED:
        case NO_CONSUMABLE_TARGETS:
            return {ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_CONSUMABLE)};
        case FUSION_FAMILIARS_REQUIRED:
            return {VariableBook::fusionFamiliarsRequired(), ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR)};
        case HAS_RUNE_SLOT_MEMORY:
            return {ItemRef::getItemName(ItemRef::ITEM_TYPE_RUNE)};
        case MAX_GUILD_EVENT_PLAYERS:
            // The player's own limit goes first; the general one stands in while nobody is logged
            // in.
            return {LoggedInPlayer::current() ? LoggedInPlayer::current()->getGuildMemberLimit()
                                              : VariableBook::guildMemberLimit()};
        case FAMILIAR_STABLE_MAX:
            return {Util::numberFormat(VariableBook::familiarStableMaxQty()),
                    ItemRef::getItemName(ItemRef::ITEM_TYPE_FAMILIAR), lang::UI_STABLE()};
        case MAX_ENCHANTS:
            return {Util::numberFormat(VariableBook::enchantMax()),
                    ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT)};
        case MAX_MOUNTS:
            return {Util::numberFormat(VariableBook::mountMax()), ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT)};
        case NOT_ENOUGH_SEASHELLS:
            // The shop's item may be null, and then an empty name takes its place.
            return {VariableBook::fishingShopItem() ? VariableBook::fishingShopItem()->coloredName() : ""};
        default:
            return {};
    }
}

}  // namespace

// A currency added here also moves its error from the numbered text to the shared one, because
// getErrorMessage() asks this method first.
int getMissingCurrency(int code) {
    switch (code) {
        case NOT_ENOUGH_GOLD:
            return CurrencyRef::CURRENCY_GOLD;
        case NOT_ENOUGH_CREDITS:
            return CurrencyRef::CURRENCY_CREDITS;
        case NOT_ENOUGH_ENERGY:
            return CurrencyRef::CURRENCY_ENERGY;
        case NOT_ENOUGH_TICKETS:
            return CurrencyRef::CURRENCY_TICKETS;
        case NOT_ENOUGH_SHARDS:
            return CurrencyRef::CURRENCY_SHARDS;
        case NOT_ENOUGH_TOKENS:
            return CurrencyRef::CURRENCY_TOKENS;
        case NOT_ENOUGH_BADGES:
            return CurrencyRef::CURRENCY_BADGES;
        default:
            return 0;
    }
}

std::string getErrorMessage(int code) {
    if (code == NO_ANSWER)
        return lang::UI_CONNECTING_TO_SERVER_ERROR();
    // 0 stands for no currency, so the condition fails and the numbered text below is used.
    if (const int currency = getMissingCurrency(code))
        return lang::ERROR_NOT_ENOUGH_CURRENCY({CurrencyRef::getCurrencyName(currency)});
    // The code stands between prefix and suffix, so a new code needs a text under its number, and
    // a case in valuesOf() only if that text mentions a value.
    return numberedText(lang::ERROR_CODE_PREFIX, code, lang::ERROR_CODE_SUFFIX_DESC, valuesOf(code));
}

}  // namespace ErrorCode
