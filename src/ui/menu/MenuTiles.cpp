/*
 * Makes the plain menu buttons from one table, so that they need no classes of their own.
 * makeMenuTile() looks up the row of a tile and turns it into a MenuButton with the default
 * layout. The table is built once and shared by all calls, while each call makes a new button.
 */
#include "ui/menu/MenuTiles.h"

#include "hub/Features.h"
#include "model/event/EventRef.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Publisher.h"
#include "ui/ad/AdWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/settings/SettingsOpeners.h"

namespace {

struct MenuTileRow {
    MenuTile tile;
    const char *name, *icon;
    // A function and not a string, because the table is built once but the caption should be read
    // when a button is made.
    std::string (*caption)();
    int requirement;
    void (*action)();
};

// The feature is a template parameter so that the lambda can use it without a capture. A lambda
// with a capture would not convert to the plain function pointer in the row.
template <Feature FEATURE>
MenuTileRow featureTile(MenuTile tile, const char* name, const char* icon, std::string (*caption)()) {
    return {tile, name, icon, caption, getFeatureRequirement(FEATURE), [] { showFeature(FEATURE); }};
}

const MenuTileRow& rowOfTile(MenuTile tile) {
    using enum MenuTile;
    // A local static is filled at the first call and not at program start, so
    // getFeatureRequirement() is not called before a tile is wanted. The requirement numbers found
    // then stay for the rest of the run.
    static const MenuTileRow ROWS[] = {
        {SETTINGS, "MenuInterfaceSettingsTile", "settings", [] { return lang::UI_SETTINGS(); },
         GameRequirement::TYPE_SETTINGS, showSettingsWindow},
        featureTile<Feature::GUILD>(GUILD, "MenuInterfaceGuildTile", "guild", [] { return lang::UI_GUILD(); }),
        featureTile<Feature::FAMILIARS>(FAMILIARS, "MenuInterfaceFamiliarTile", "familiars",
                                        [] { return ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR); }),
        featureTile<Feature::SHOP>(SHOP, "MenuInterfaceShopTile", "shop", [] { return lang::UI_SHOP(); }),
        featureTile<Feature::ZONE>(QUEST, "MenuInterfaceQuestTile", "quest", [] { return lang::UI_QUEST(); }),
        featureTile<Feature::PVP>(PVP, "MenuInterfacePvPTile", "duel",
                                  [] { return EventRef::getEventTypeNameShort(EventRef::EVENT_TYPE_PVP); }),
        featureTile<Feature::CRAFT>(CRAFT, "MenuInterfaceCraftTile", "craft", [] { return lang::UI_CRAFT(); }),
        featureTile<Feature::BRAWL>(BRAWL, "MenuInterfaceBrawlTile", "brawl", [] { return lang::UI_BRAWL_SHORT(); }),
        featureTile<Feature::RAID>(RAID, "MenuInterfaceRaidTile", "raid", [] { return lang::UI_RAID(); }),
        featureTile<Feature::FISHING>(FISHING, "MenuInterfaceFishingTile", "fishing",
                                      [] { return lang::UI_FISHING(); }),
        {MONTH, "MenuInterfaceMonthTile", "month-card", [] { return lang::MONTH_INSTANCE_NAME(); },
         GameRequirement::TYPE_MONTHCARD, [] { showMonthCardWindow(); }},
        // No menu has these two.
        {FERNWICK, "MenuInterfaceFernwickTile", "fernwick", [] { return lang::UI_FERNWICK(); },
         GameRequirement::TYPE_FERNWICK, openFernwickPortal},
        {AD, "MenuInterfaceAdTile", "video", [] { return lang::AD_INSTANCE_NAME(); }, GameRequirement::TYPE_AD,
         [] { DialogManager::showDialog(make<AdWindow>()); }},
    };
    // Rows are found by their tile, so their order is free. The result is used unchecked: a new
    // MenuTile needs a row here before it can be passed to makeMenuTile().
    return *std::ranges::find(ROWS, tile, &MenuTileRow::tile);
}

}  // namespace

Ref<MenuButton> makeMenuTile(MenuTile tile) {
    const MenuTileRow& row = rowOfTile(tile);
    // The icon is a picture's name and need not match the tile: PVP has "duel", which MenuButton
    // looks up as "feature/duel". The layout is not set, so a row cannot bring one of its own;
    // tiles that show more are classes derived from MenuButton.
    const Ref<MenuButton> button = make<MenuButton>(MenuButton::Options{
        .icon = row.icon, .text = row.caption(), .requirement = row.requirement, .action = row.action});
    button->setName(row.name);
    return button;
}
