/*
 * Extends the common difficulty tile with the price in shards and, where the entry names a
 * dungeon, a badge with its stat multiplier.
 */
#include "ui/raid/RaidDifficultyTile.h"

#include "model/dungeon/DungeonRef.h"
#include "model/raid/RaidBook.h"
#include "model/utility/Numbers.h"
#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameTextSprite.h"

namespace {

// A badge with the stat multiplier of a dungeon.
class DungeonDifficultyTile : public GameTextSprite {
public:
    // The same formatted number serves as label and as tooltip text, so the two cannot differ.
    explicit DungeonDifficultyTile(const DungeonRef& dungeon)
        : GameTextSprite("raid/DungeonDifficultyTile", {.text = Util::numberFormat(dungeon.statMult),
                                                        .click = true,
                                                        .arrowPosition = TextTooltip::ARROW_POSITION_DOWN}) {
        showText("multTxt", Util::numberFormat(dungeon.statMult));
        // The children ignore the mouse, so that the badge as a whole receives the pointer.
        setMouseChildren(false);
        lightUp(*this, 0.15);
    }
};

}  // namespace

RaidDifficultyTile::RaidDifficultyTile(const RaidDifficultyRef& entry)
    : DifficultyTile("raid/RaidDifficultyTile", *entry.difficultyRef, entry.modifiers) {
    showText("shardsTxt", Util::numberFormat(entry.shards));
    // An entry without a dungeon has no multiplier to show and gets no badge.
    if (entry.dungeonRef)
        place("badge", make<DungeonDifficultyTile>(*entry.dungeonRef));
}
