#include "ui/brawl/BrawlSearchPlayerTile.h"

#include "model/assets/ImageAsset.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/display/DisplayColor.h"

BrawlSearchPlayerTile::BrawlSearchPlayerTile(const BrawlRoom::Slot& slot)
    : ClickTile("brawl/BrawlSearchPlayerTile", 0.15) {
    showPart("occupant", slot.has_value());
    showPart("statIcon", slot.has_value());
    loadingIcon.setVisible(slot.has_value());
    if (!slot) {
        Util::disableObject(this);
        return;
    }
    const CharacterData& player = *slot->characterData;
    part<Clip>("statIcon").gotoAndStop(player.getTotalStats().getHighestStat() + 1);
    loadingIcon.gotoAndPlay(1);
    place("icon", player.toCharacterDisplay()->convertToIcon(true, 2))
        .whenLoaded(this, &BrawlSearchPlayerTile::onIconLoaded);
    on(Event::SELECT, this, [charID = player.charID] { showPlayer(charID); });
}
