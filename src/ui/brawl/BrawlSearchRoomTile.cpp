#include "ui/brawl/BrawlSearchRoomTile.h"

#include "model/utility/Numbers.h"
#include "ui/brawl/BrawlActions.h"
#include "ui/brawl/BrawlSearchPlayerTile.h"

BrawlSearchRoomTile::BrawlSearchRoomTile(const BrawlRoom& room) : GameSpriteContainer("brawl/BrawlSearchRoomTile") {
    showText("nameTxt", room.brawlRef->name());
    showText("tierTxt", room.tierRef.name());
    showText("difficultyTxt", room.difficultyRef->coloredName());
    showText("energyTxt", Util::numberFormat(room.difficultyRef->energy));
    onPress("joinBtn", [index = room.index] { doBrawlJoin(index); });

    Sprite& players = part<Sprite>("players");
    double width = 0;
    for (const BrawlRoom::Slot& slot : room.slots()) {
        players.addChild(make<BrawlSearchPlayerTile>(slot))->setX(width);
        width += BrawlSearchPlayerTile::WIDTH;
    }
    // A long row becomes smaller.
    players.setScale(std::min(1.0, players.box().width / width));
}
