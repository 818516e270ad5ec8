/*
 * Lays one card out from top to bottom. Each section gets the y where it may start and returns the
 * y where it ended, so the constructor can chain head, stats, description and action and take the
 * card's height from the last value. A section after the head that has nothing to show returns its
 * start unchanged, which is how the constructor sees that there is no body. The guide relies later
 * on the visibility of the button that the layout left behind.
 */
#include "ui/item/ItemTooltipContainer.h"

#include "model/equipment/EquipmentRef.h"
#include "model/guild/GuildBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/rarity/RarityRef.h"
#include "ui/currency/CurrencyTitle.h"
#include "ui/display/TextFields.h"
#include "ui/item/ItemActions.h"
#include "ui/item/ItemDescription.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemStats.h"
#include "ui/item/ItemTooltipStatTile.h"
#include "ui/tutorial/Tutorial.h"

namespace {

constexpr double CARD_PADDING = 12, CARD_GAP = 6, HEAD_HEIGHT = 66;

// The guide points at an action's button between two other steps.
constexpr struct {
    // A step is due once the state of `after` is set and while that of `before` is not. `save` is
    // handed on to the guide as it stands.
    int type, step, after, before;
    bool save;
} BUTTON_STEPS[] = {
    {ItemTooltip::TYPE_EQUIP, Tutorial::ITEM_EQUIP_BUTTON, Tutorial::ITEM_EQUIP_ICON, Tutorial::SHOP_BUTTON, true},
    {ItemTooltip::TYPE_UPGRADE, Tutorial::ITEM_UPGRADE_BUTTON, Tutorial::CRAFT_UPGRADE_ICON,
     Tutorial::CRAFT_UPGRADE_BUTTON, true},
    {ItemTooltip::TYPE_BUY, Tutorial::ITEM_PURCHASE_BUTTON, Tutorial::SHOP_ITEM_TILE, Tutorial::SHOP_ITEM_CONFIRM,
     false},
};

// Equipment is named by its subtype, or by its equipment type if it has none. Items that are
// neither equipment nor guild items pass on a subtype if they are runes, and -1 otherwise.
std::string getKindName(const ItemTooltipSubject& subject) {
    const ItemRef& item = *subject.itemRef;
    if (const auto* piece = subject.itemAs<EquipmentRef>()) {
        const Ref<EquipmentSubtypeRef> subtype = piece->getSubtypeTooltip();
        return subtype ? subtype->name() : EquipmentRef::getEquipmentTypeName(piece->equipmentType());
    }
    if (const auto* furniture = subject.itemAs<GuildItemRef>())
        return numberedText(lang::GUILD_ITEM_TYPE_PREFIX, furniture->guildItemType, lang::GUILD_ITEM_TYPE_SUFFIX_NAME);
    return ItemRef::getItemName(item.itemType, item.itemType == ItemRef::ITEM_TYPE_RUNE ? item.subtype() : -1);
}

// Makes a field of several lines as high as its text. Returns its lower edge.
double growToText(TextField& field, const std::string& html, double top) {
    // The text goes in first, because the height is measured from it. A text 30.2 high gives 31
    // plus twice the margin.
    field.setHtmlText(html);
    field.setY(top);
    field.setHeight(std::ceil(field.textHeight()) + 2 * TextField::MARGIN);
    return top + field.height();
}

}  // namespace

ItemTooltipContainer::ItemTooltipContainer(const ItemTooltipSubject& subject)
    : GameSprite("item/ItemTooltipContainer"),
      _type(subject.type),
      _offered(ItemAction::of(subject.type).offered(subject)) {
    // The stats are laid out before the description, which starts where they end. If both are
    // empty, body stays at head + CARD_GAP and the divider is hidden.
    const double head = showHead(subject), body = showDescription(subject, showStats(subject, head + CARD_GAP));
    const bool hasBody = body > head + CARD_GAP;
    part<DisplayObject>("divider").setY(head);
    showPart("divider", hasBody);
    // The height is rounded up to an even number: an action that ends at 151 gives 163 with the
    // padding, then 2 * 82 = 164. Without a body the action starts from 4 above the end of the
    // head.
    const double height = 2 * std::ceil((showAction(hasBody ? body : head - 4) + CARD_PADDING) / 2);
    part<DisplayObject>("containerBG").setHeight(height);
    setBox(Rectangle{0, 0, box().width, height});

    // Without a quantity the card is not marked as in use, whatever the comparison says.
    const bool inUse = subject.qty > 0 && compareItem(subject).inUse;
    showPart("equippedBG", inUse);
    showPart("equippedTxt", inUse);
    showPicture(subject);

    // A finger that closes the tooltip by a tap on it must not press what lies below; a mouse must reach the tile.
    const bool solid = AppInfo::isMobile();
    setMouseEnabled(solid);
    // This has to follow the layout, since it reaches the children that exist now, such as the
    // stat rows added above.
    for (const Ref<DisplayObject>& child : children())
        child->setMouseEnabled(child == &selectBtn || (solid && child->name() == "containerBG"));
    onPress(selectBtn, executeItemTooltip);
}

double ItemTooltipContainer::showHead(const ItemTooltipSubject& subject) {
    TextField& nameTxt = part<TextField>("nameTxt");
    const ItemRef& item = *subject.itemRef;
    const Ref<RarityRef> rarity = item.rarityRef();
    const std::string title = item.itemType == ItemRef::ITEM_TYPE_CURRENCY ? currencyTitle(item.id) : item.name();
    double top = growToText(nameTxt, rarity ? rarity->convertString(title) : title, nameTxt.y()) - 4;
    const int tier = getItemTier(subject);
    const std::string kind = getKindName(subject);
    const std::pair<const char*, std::string> lines[] = {
        {"typeTxt", rarity ? rarity->convertString(rarity->name() + "  -  " + kind) : kind},
        {"tierTxt", tier > 0 ? lang::UI_TIER_COUNT({tier}) : ""}};
    for (const auto& [name, text] : lines) {
        TextField& line = part<TextField>(name);
        showText(line, text);
        line.setVisible(!text.empty());
        line.setY(top);
        // The next line starts 4 above the lower edge of this one. A line without text takes no
        // room.
        top += text.empty() ? 0 : line.height() - 4;
    }
    // HEAD_HEIGHT is the least height. Lines that end at 71 give 77 with the gap, which is rounded
    // up to 78.
    return 2 * std::ceil(std::max(HEAD_HEIGHT, top + CARD_GAP) / 2);
}

double ItemTooltipContainer::showStats(const ItemTooltipSubject& subject, double top) {
    const auto [stats, gain, inUse] = compareItem(subject);
    const bool any = stats && (stats->power > 0 || stats->stamina > 0 || stats->agility > 0);
    // Equipment needs a quantity and at least one positive stat to get rows. Other items that have
    // stats get them even if the values are 0.
    if (!stats || (subject.itemAs<EquipmentRef>() && (subject.qty <= 0 || !any)))
        return top;
    // A mount without a positive stat gets its rows with a change of 0, for which the tile draws
    // no difference.
    const bool blankMount = !any && subject.itemRef->itemType == ItemRef::ITEM_TYPE_MOUNT;
    for (Stat stat : {STAT_POWER, STAT_STAMINA, STAT_AGILITY}) {
        ItemTooltipStatTile* row =
            addChild(make<ItemTooltipStatTile>(stat, (*stats)[stat], blankMount ? 0 : gain[stat]));
        row->setPosition(CARD_PADDING, top);
        top += row->box().height;
    }
    return top;
}

double ItemTooltipContainer::showDescription(const ItemTooltipSubject& subject, double top) {
    const std::string html = describeItem(subject);
    showPart("descTxt", !html.empty());
    return html.empty() ? top : growToText(part<TextField>("descTxt"), html, top);
}

double ItemTooltipContainer::showAction(double top) {
    DisplayObject& tooltipTxt = part<DisplayObject>("tooltipTxt");
    selectBtn.setVisible(false);
    tooltipTxt.setVisible(false);
    if (!_offered)
        return top;
    const bool mobile = AppInfo::isMobile();
    DisplayObject& shown = mobile ? selectBtn : tooltipTxt;
    showText(shown, mobile ? ItemTooltip::getTypeName(_type) : ItemTooltip::getTypeDesc(_type));
    shown.setVisible(true);
    shown.setY(top + (mobile ? CARD_GAP : 2));
    return shown.y() + shown.height();
}

void ItemTooltipContainer::showPicture(const ItemTooltipSubject& subject) {
    ItemIcon& icon = place("icon", make<ItemIcon>(subject.itemRef, subject.qty,
                                                  ItemIconOptions{.data = subject.data, .showRanks = subject.qty > 0}));
    icon.setHidden(subject.itemRef->isHidden() ? ItemIcon::SILHOUETTE : ItemIcon::KNOWN);
    if (subject.cosmeticRef)
        icon.playComparison(ItemCompareWidget::COMPARE_COSMETIC);
}

// The button is visible just for an offered action on mobile, so elsewhere no step is shown. For
// TYPE_BUY the step is due after SHOP_ITEM_TILE and before SHOP_ITEM_CONFIRM.
void ItemTooltipContainer::checkTutorial() {
    for (const auto& row : BUTTON_STEPS)
        if (row.type == _type && selectBtn.visible() && Tutorial::getState(row.after) &&
            !Tutorial::getState(row.before))
            Tutorial::showStep(
                row.step, {.object = &selectBtn, .arrow = Tutorial::DOWN, .trigger = &selectBtn, .save = row.save});
}
