/*
 * Builds one row for each hall decoration that is on display and stands on its own, unlocked or
 * locked by the guild's level. The level is a plain number taken at construction, so a guild that
 * rises later needs a new panel. One test, `unlocked`, decides both the look of a row and how far
 * the list scrolls.
 */
#include "ui/guild/GuildInventoryCosmeticsPanel.h"

#include "model/assets/Asset.h"
#include "model/guild/GuildHallBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/ListView.h"

namespace {

class GuildInventoryCosmeticTile : public GameSpriteContainer {
public:
    GuildInventoryCosmeticTile(const GuildHallCosmeticRef& cosmetic, bool unlocked)
        : GameSpriteContainer("guild/GuildInventoryCosmeticTile") {
        const std::string level = lang::UI_CURRENT_LVL({Util::numberFormat(cosmetic.guildLvlReq())});
        // The layout's loading icon covers the wait for the picture, and onIconLoaded() hides it.
        Asset& icon = place("icon", cosmetic.getIconAsset(true, 2));
        icon.whenLoaded(this, &GuildInventoryCosmeticTile::onIconLoaded);
        // An unlocked row is finished here and returns. Everything below is for locked rows alone.
        if (unlocked) {
            const Ref<GuildHallCosmeticTypeRef> type = GuildHallBook::lookupCosmeticType(cosmetic.type);
            showText("nameTxt", cosmetic.name());
            // The lookup can come back empty, which leaves the type blank.
            showText("typeTxt", type ? type->displayName() : "");
            showText("levelTxt", level);
            return;
        }
        // Test builds show the real name and leave the picture as it is, but still mark the row as
        // locked.
        showText("nameTxt",
                 Util::colorString(AppInfo::TESTING ? cosmetic.name() : lang::UI_QUESTION_MARKS(), 0x999999));
        showText("levelTxt", Util::colorString(level, Util::COLOR_LOW));
        Util::showLocked(&part<DisplayObject>("frame"));
        if (!AppInfo::TESTING)
            Util::adjustColor(&icon);
    }

private:
    void onIconLoaded() { showPart("loadingIcon", false); }
};

}  // namespace

GuildInventoryCosmeticsPanel::GuildInventoryCosmeticsPanel(int guildLevel)
    : GameSprite("guild/GuildInventoryCosmeticsPanel") {
    using Cosmetic = Ref<GuildHallCosmeticRef>;
    std::vector<Cosmetic> cosmetics = GuildHallBook::getOrderedCosmetics();
    // Works on the panel's own copy, so the book keeps its full list. Decorations with a parent
    // get no row of their own.
    std::erase_if(cosmetics, [](const Cosmetic& cosmetic) { return !cosmetic->display || cosmetic->getParent(); });
    // The count of unlocked rows also sets the scroll position, which assumes that they come
    // before the locked ones. With 10 unlocked, the list scrolls to index 7, and index 9, the last
    // unlocked, is third. With 3 or fewer it stays at 0.
    const auto unlocked = [guildLevel](const Cosmetic& cosmetic) { return guildLevel >= cosmetic->guildLvlReq(); };
    ListView& list = placeList({.rowHeight = 67});
    list.setRows(cosmetics, [unlocked](const Cosmetic& cosmetic) {
        return make<GuildInventoryCosmeticTile>(*cosmetic, unlocked(cosmetic));
    });
    // Scrolls the last unlocked decoration into the third row.
    list.scrollToTile(std::max(0, int(std::ranges::count_if(cosmetics, unlocked)) - 3));
}
