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

    double x = 0;
    for (const BrawlRoom::Slot& slot : room.slots()) {
        DisplayObject* tile = part<Sprite>("players").addChild(make<BrawlSearchPlayerTile>(slot));
        tile->setX(x);
        x += BrawlSearchPlayerTile::WIDTH;
    }
}
