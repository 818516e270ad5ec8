/*
 * Turns a teammate into a tile for a list: without character data it becomes the item icon of a
 * familiar, otherwise a face that opens the teammate when pressed.
 */
#include "ui/pvp/TeamMemberTile.h"

#include "model/assets/Asset.h"
#include "model/familiar/FamiliarBook.h"
#include "ui/display/DisplayPlace.h"
#include "ui/game/ClickTile.h"
#include "ui/item/ItemIcon.h"
#include "ui/team/TeamOpeners.h"

Ref<GameSpriteContainer> makeTeamMemberTile(const TeammateData& member) {
    if (!member.characterData()) {
        // A member that does not resolve still gets an icon, but one that cannot be clicked.
        const auto icon = make<ItemIcon>(member.familiarRef(), 1, ItemIconOptions{.clickable = member.resolves()});
        icon->setItemTooltipType(ItemTooltip::TYPE_VIEW);
        return icon;
    }
    const auto tile = make<ClickTile>("pvp/TeamMemberTile");
    const Ref<Asset> figure = member.getAsset(2);
    Util::usePlaceHolder(tile->part<Sprite>("face").part<DisplayObject>("placeholderDisplay"), *figure, false, false);
    // The handler copies the member, since the reference may be gone by the time of the press.
    tile->on(Event::SELECT, tile.get(), [member] { showTeammate(member); });
    return tile;
}
