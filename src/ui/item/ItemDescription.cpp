/*
 * Builds the HTML of an item's tooltip from paragraphs. The function describeItem gathers the
 * item's modifiers and the player's strength, and hands them to helpers that each write one
 * paragraph. A helper with nothing to say returns an empty string, which appendPiece leaves out
 * along with its separator. The joined text is parsed for markup once more at the very end, so the
 * helpers may leave markup in what they return.
 */
#include "ui/item/ItemDescription.h"

#include <fmt/format.h>

#include "model/ability/AbilityRef.h"
#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/character/Character.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/game/GameTexts.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountData.h"
#include "model/rune/RuneRef.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "runtime/text/Markup.h"
#include "ui/item/ItemStats.h"

namespace {

// What the values in the texts of abilities are worked out for.
struct Strength {
    // Power from the total stats, of the player or of a familiar.
    int power;
    // The total of the modifiers of type TYPE_POWER_MULT.
    double bonus;
};

// Adds a piece, if it is not empty, with a separator between it and what is there.
void appendPiece(std::string& text, const char* separator, const std::string& piece) {
    // Joining "a", an empty piece and "b" with a comma gives "a,b", so no separator leads, trails
    // or doubles.
    if (!piece.empty())
        text.append(text.empty() ? "" : separator).append(piece);
}

Strength getPlayerStrength() {
    return {me().getTotalStats().power, me().getGameModifierValueTotal(GameModifier::TYPE_POWER_MULT)};
}

// The first kind that fits wins. Data of an actual enchant or mount comes before the plain item,
// since it holds the bonuses of that one piece. Without data an enchant has no modifiers here,
// while a mount falls back on those of its item.
GameModifiers getItemModifiers(const ItemTooltipSubject& subject) {
    if (const auto* piece = subject.itemAs<EquipmentRef>())
        return piece->modifiers();
    if (const auto* rune = subject.itemAs<RuneRef>())
        return rune->modifiers();
    if (const auto* familiar = subject.itemAs<FamiliarRef>())
        return familiar->modifiers();
    if (const auto* bobber = subject.itemAs<BobberRef>())
        return bobber->modifiers;
    if (const auto* bait = subject.itemAs<BaitRef>())
        return bait->modifiers;
    if (const auto* enchant = subject.dataAs<EnchantData>())
        return enchant->getGameModifiers();
    if (const auto* owned = subject.dataAs<MountData>())
        return owned->getGameModifiers();
    const auto* mount = subject.itemAs<MountRef>();
    return mount ? mount->getGameModifiers() : GameModifiers();
}

bool isListed(const GameModifier& modifier) {
    return modifier.type != GameModifier::TYPE_NONE && modifier.tooltip;
}

std::string describeModifiers(const GameModifiers& modifiers) {
    std::string text;
    for (const GameModifier& modifier : modifiers)
        if (isListed(modifier))
            appendPiece(text, "<br>", GameModifier::getTypeDescriptionShort(modifier.type, modifier.value));
    return text;
}

// Gives nothing if neither end is above 0. From 3 to 3 gives "3" and the unit, from 1 to 3 gives
// "1-3" and the unit.
std::string describeRange(std::int64_t from, std::int64_t to, const std::string& unit) {
    if (from <= 0 && to <= 0)
        return {};
    const auto green = [](std::int64_t number) { return Util::numberColor(Util::numberFormat(number)); };
    return green(from) + (from == to ? "" : "-" + green(to)) + " " + unit;
}

// The singular is used only for exactly one bonus; a range from 0 to 1 takes the plural.
std::string describeRanges(std::int64_t statsMin, std::int64_t statsMax, int modsMin, int modsMax) {
    std::string text = describeRange(statsMin, statsMax, lang::UI_STATS());
    appendPiece(text, "<br>",
                describeRange(modsMin, modsMax, modsMin == 1 && modsMax == 1 ? lang::UI_BONUS() : lang::UI_BONUSES()));
    return text;
}

// What the server may draw for an enchant or a mount that the player does not have yet.
std::string describeDraw(const ItemTooltipSubject& subject) {
    // With data the draw has already taken place, and getItemModifiers reads the actual bonuses,
    // so a range would be out of date.
    if (const auto* enchant = subject.itemAs<EnchantRef>(); enchant && !subject.dataAs<EnchantData>())
        return describeRanges(enchant->statsMin, enchant->statsMax, enchant->modsMin, enchant->modsMax);
    const auto* mount = subject.itemAs<MountRef>();
    if (!mount || subject.dataAs<MountData>())
        return {};
    const MountRarityRef& rules = *mount->mountRarityRef;
    // A mount with stats or base modifiers of its own gets 0 for that part, which describeRange
    // then drops. The stats follow from the rarity and the tier, so both ends of their range are
    // the same number.
    const int stats = mount->stats ? 0 : rules.getStats(0, getItemTier(subject));
    const bool draws = mount->baseModifiers.empty();
    return describeRanges(stats, stats, draws ? rules.modsMin : 0, draws ? rules.modsMax : 0);
}

std::string describeMountAbilities(const ItemTooltipSubject& subject, Strength strength) {
    std::string text;
    if (const auto* mount = subject.itemAs<MountRef>())
        for (const Ref<AbilityRef>& ability : mount->abilities)
            appendPiece(text, ",", ability->getTooltipText(strength.power, strength.bonus, true));
    return text;
}

// Writes one bonus of a set, led by the number of pieces in brackets: a count of 3 gives "(3):".
// The description, the abilities and the modifiers follow, each shaded by whether the bonus is
// enabled.
std::string describeSetBonus(const EquipmentSetRef& set, const EquipmentSetBonusRef& bonus, bool enabled,
                             Strength strength) {
    // An enabled bonus keeps its own colours. A disabled one is cut down to raw text, so that a
    // single shade covers it, and is escaped because it goes back into HTML.
    const auto shade = [&](const std::string& html) {
        return " " + (enabled ? html : set.getEnabledColor(escapeHtml(Util::getRawString(html)), false));
    };
    // Shading has to come last, as it discards the markup of a disabled bonus that the two parsing
    // steps still need or produce.
    const auto fill = [&](const std::string& desc, const Ref<AbilityRef>& ability) {
        return shade(Util::parseAbilityString(Util::parseString(desc, enabled), ability, strength.power, strength.bonus,
                                              enabled));
    };
    std::string abilities, modifiers;
    for (const Ref<AbilityRef>& ability : bonus.abilities)
        appendPiece(abilities, ",", fill(ability->desc(), ability));
    for (const GameModifier& modifier : bonus.modifiers)
        if (modifier.tooltip) {
            // Both functions take the same arguments, so the modifier's flag merely picks between
            // the long and the short wording.
            const auto describe =
                modifier.tooltipFull ? GameModifier::getTypeDescriptionLong : GameModifier::getTypeDescriptionShort;
            appendPiece(modifiers, ",", shade(describe(modifier.type, modifier.value, enabled)));
        }
    return "<br>" + set.getEnabledColor(fmt::format("({}):", bonus.count), enabled) +
           (bonus.desc().empty() ? "" : fill(bonus.desc(), bonus.getFirstAbility())) + abilities + modifiers;
}

std::string describeSet(const ItemTooltipSubject& subject, Strength strength) {
    const auto* piece = subject.itemAs<EquipmentRef>();
    // Only a piece that is held tells of its set; with a qty of 0 the paragraph is left out.
    const Ref<EquipmentSetRef> set = piece && subject.qty > 0 ? piece->equipmentSet() : nullptr;
    if (!set)
        return {};
    // Equipment that comes with the subject decides which members count as worn; the player's own
    // stands in if there is none.
    const Equipment& equipment = subject.equipment ? *subject.equipment : *me().equipment;
    const int worn = equipment.getEquipmentSetCount(*set);
    std::string lines;
    for (const Ref<EquipmentRef>& member : set->equipment)
        lines += "<br> " + set->getEnabledColor(member->name(), equipment.getItemSetEquipped(*member));
    if (!set->bonuses.empty())
        lines += "<br>";
    for (const EquipmentSetBonusRef& bonus : set->bonuses)
        lines += describeSetBonus(*set, bonus, bonus.getBonusEnabled(worn), strength);
    // With 2 of 4 pieces worn the heading ends in "(2/4):". The set's text size applies to the
    // lines below it, not to the heading.
    return fmt::format("{} ({}/{}):{}", set->coloredName(), worn, set->equipment.size(),
                       Util::parseStringSize(lines, set->textSize));
}

}  // namespace

std::string describeItem(const ItemTooltipSubject& subject) {
    const GameModifiers modifiers = getItemModifiers(subject);
    const Strength player = getPlayerStrength();
    // The text of a familiar is worked out with the familiar's own power, which depends on the
    // player's total stats, and its own multiplier. Mount abilities and set bonuses keep to the
    // player's strength.
    Strength own = player;
    if (const auto* familiar = subject.itemAs<FamiliarRef>())
        own = {familiar->getStats(me().getTotalStats().total()).power,
               GameModifier::getTypeTotal(modifiers, GameModifier::TYPE_POWER_MULT)};

    std::string text;
    // The order here is the order on the screen. Modifiers are listed only for an item that is
    // held, but they still go into the item's own text whatever the qty.
    for (const std::string& paragraph :
         {subject.cosmeticRef ? Util::formatLabel(lang::UI_COSMETIC()) + "<br>" + subject.cosmeticRef->coloredName()
                              : "",
          subject.qty > 0 ? describeModifiers(modifiers) : "", describeDraw(subject),
          describeMountAbilities(subject, player),
          Util::parseItemString(subject.itemRef->desc(), modifiers, own.power, own.bonus),
          describeSet(subject, player)})
        appendPiece(text, "<br><br>", paragraph);
    return Util::parseString(text);
}
