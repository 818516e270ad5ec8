#include "ui/brawl/BrawlRoomSlotObject.h"

#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayPlace.h"

BrawlRoomSlotObject::BrawlRoomSlotObject(const BrawlRoom& room, const BrawlPlayer& player)
    : GameSprite("brawl/BrawlRoomSlotObject"),
      _figure(player.characterData->toCharacterDisplay(2)) {
    setMouseEnabled(false);
    setMouseChildren(false);
    const CharacterStats stats = player.characterData->getTotalStats();
    showText("nameTxt", Util::verbatim(player.characterData->name));
    showText("statsTxt", Util::numberFormat(stats.total()));
    part<Clip>("statIcon").gotoAndStop(stats.getHighestStat() + 1);

    const bool leader = player.characterData->charID == room.leader();
    showPart("leaderIcon", leader);
    showPart("readyIcon", !leader && player.ready);
    showPart("unreadyIcon", !leader && !player.ready);

    Util::usePlaceHolder(part<Sprite>("portrait").part<DisplayObject>("feet"), *_figure, false, false);
    _figure->whenLoaded(this, &BrawlRoomSlotObject::onFigureLoaded);
}

BrawlRoomSlotObject::~BrawlRoomSlotObject() = default;

void BrawlRoomSlotObject::onFigureLoaded() {
    _figure->playAnimation(ClipAsset::ANIMATION_IDLE);
}
