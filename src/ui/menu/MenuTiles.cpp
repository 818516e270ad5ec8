#include "ui/menu/MenuTiles.h"

#include "hub/Features.h"
#include "model/event/EventRef.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/settings/SettingsOpeners.h"

namespace {

struct MenuTileRow {
    MenuTile tile;
    const char *name, *icon;
    std::string (*caption)();
    int requirement;
    void (*action)();
};

template <const TextKey& KEY>
std::string captionOf() {
    return KEY();
}

template <Feature FEATURE>
MenuTileRow featureTile(MenuTile tile, const char* name, const char* icon, std::string (*caption)()) {
    return {tile, name, icon, caption, getFeatureRequirement(FEATURE), [] { showFeature(FEATURE); }};
}

const MenuTileRow& rowOfTile(MenuTile tile) {
    using enum MenuTile;
    static const MenuTileRow ROWS[] = {
        {SETTINGS, "MenuInterfaceSettingsTile", "settings", captionOf<lang::UI_SETTINGS>,
         GameRequirement::TYPE_SETTINGS, showSettingsWindow},
        featureTile<Feature::GUILD>(GUILD, "MenuInterfaceGuildTile", "guild", captionOf<lang::UI_GUILD>),
        featureTile<Feature::FAMILIARS>(FAMILIARS, "MenuInterfaceFamiliarTile", "familiars",
                                        [] { return ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR); }),
        featureTile<Feature::SHOP>(SHOP, "MenuInterfaceShopTile", "shop", captionOf<lang::UI_SHOP>),
        featureTile<Feature::ZONE>(QUEST, "MenuInterfaceQuestTile", "quest", captionOf<lang::UI_QUEST>),
        featureTile<Feature::PVP>(PVP, "MenuInterfacePvPTile", "duel",
                                  [] { return EventRef::getEventTypeNameShort(EventRef::EVENT_TYPE_PVP); }),
        featureTile<Feature::CRAFT>(CRAFT, "MenuInterfaceCraftTile", "craft", captionOf<lang::UI_CRAFT>),
        featureTile<Feature::BRAWL>(BRAWL, "MenuInterfaceBrawlTile", "brawl", captionOf<lang::UI_BRAWL_SHORT>),
        featureTile<Feature::RAID>(RAID, "MenuInterfaceRaidTile", "raid", captionOf<lang::UI_RAID>),
        featureTile<Feature::FISHING>(FISHING, "MenuInterfaceFishingTile", "fishing", captionOf<lang::UI_FISHING>),
        {MONTH, "MenuInterfaceMonthTile", "month-card", captionOf<lang::MONTH_INSTANCE_NAME>,
         GameRequirement::TYPE_MONTHCARD, [] { showMonthCardWindow(); }},
    };
    return *std::ranges::find(ROWS, tile, &MenuTileRow::tile);
}

}  // namespace

Ref<MenuButton> makeMenuTile(MenuTile tile) {
    const MenuTileRow& row = rowOfTile(tile);
    const Ref<MenuButton> button = make<MenuButton>(MenuButton::Options{
        .icon = row.icon, .text = row.caption(), .requirement = row.requirement, .action = row.action});
    button->setName(row.name);
    return button;
}
