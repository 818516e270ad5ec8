/*
 * Turns the XML rows of a room's objects and of their idle actions into constant descriptions. Two
 * tables translate the type words into enum numbers, through typeNumber. The rewards are fetched
 * once, while the object is built, but which of them is available is asked anew at each call; the
 * dialog is kept as a link and looked up on demand.
 */
#include "model/instance/InstanceObjectRef.h"

#include "model/assets/AssetURL.h"
#include "model/book/TypeNames.h"
#include "model/dialog/DialogBook.h"
#include "model/variable/VariableBook.h"

namespace {

// For rows that give no speed; such an object takes two seconds for 500 pixels.
constexpr int DEFAULT_SPEED = 250;

// An unknown word gives 0, which is TYPE_WAIT here.
constexpr TypeName ACTION_TYPES[] = {{"wait", InstanceActionRef::TYPE_WAIT},
                                     {"move", InstanceActionRef::TYPE_MOVE},
                                     {"animate", InstanceActionRef::TYPE_ANIMATE}};

// Has a row for each ObjectType except OBJECT_TYPE_NONE, which is 0 and so is what an unknown word
// becomes. A new type needs both its enum constant and a row here, or its objects can't be
// clicked.
constexpr TypeName OBJECT_TYPES[] = {
    {"quest", InstanceObjectRef::OBJECT_TYPE_QUEST},
    {"pvp", InstanceObjectRef::OBJECT_TYPE_PVP},
    {"leaderboard", InstanceObjectRef::OBJECT_TYPE_LEADERBOARD},
    {"pvpstatues", InstanceObjectRef::OBJECT_TYPE_PVP_STATUES},
    {"craft", InstanceObjectRef::OBJECT_TYPE_CRAFT},
    {"shop", InstanceObjectRef::OBJECT_TYPE_SHOP},
    {"raid", InstanceObjectRef::OBJECT_TYPE_RAID},
    {"dailyquests", InstanceObjectRef::OBJECT_TYPE_DAILY_QUESTS},
    {"fusion", InstanceObjectRef::OBJECT_TYPE_FUSION},
    {"mounts", InstanceObjectRef::OBJECT_TYPE_MOUNTS},
    {"rifts", InstanceObjectRef::OBJECT_TYPE_RIFTS},
    {"rune", InstanceObjectRef::OBJECT_TYPE_RUNE},
    {"gauntlet", InstanceObjectRef::OBJECT_TYPE_GAUNTLET},
    {"fishing", InstanceObjectRef::OBJECT_TYPE_FISHING},
    {"instance", InstanceObjectRef::OBJECT_TYPE_INSTANCE},
    {"guildhallcosmetic", InstanceObjectRef::OBJECT_TYPE_GUILD_HALL_COSMETIC},
    {"dialog", InstanceObjectRef::OBJECT_TYPE_DIALOG},
    {"familiarstable", InstanceObjectRef::OBJECT_TYPE_FAMILIAR_STABLE},
    {"enchants", InstanceObjectRef::OBJECT_TYPE_ENCHANTS},
    {"invasion", InstanceObjectRef::OBJECT_TYPE_INVASION},
    {"brawl", InstanceObjectRef::OBJECT_TYPE_BRAWL},
    {"reward", InstanceObjectRef::OBJECT_TYPE_REWARD},
    {"fishingstatues", InstanceObjectRef::OBJECT_TYPE_FISHING_STATUES},
    {"fishingevents", InstanceObjectRef::OBJECT_TYPE_FISHING_EVENTS},
    {"fishingshop", InstanceObjectRef::OBJECT_TYPE_FISHING_SHOP},
    {"fishingmode", InstanceObjectRef::OBJECT_TYPE_FISHING_MODE},
};

}  // namespace

// The values stay texts because their meaning depends on the type; whoever runs the action has to
// convert them.
InstanceActionRef::InstanceActionRef(const XMLReader& action)
    : type(typeNumber(ACTION_TYPES, action["type"].written)),
      values(action["values"].texts()) {}

int InstanceObjectRef::getObjectType(std::string_view word) {
    return typeNumber(OBJECT_TYPES, word);
}

// A missing tile is read as -1 rather than 0, since 0 is the id of a real tile.
InstanceObjectRef::InstanceObjectRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(getObjectType(row["type"].written)),
      value(row["value"].text()),
      link(row["link"].link()),
      tileID(row["tile"].integer(-1)),
      offset(row["offset"].point()),
      flipped(row["flipped"].flag(false)),
      hidden(row["hidden"].flag(false)),
      speed(row["speed"].integer(DEFAULT_SPEED)),
      order(row["order"].integer()),
      collision(row["collision"].integers()),
      displayRef(AssetDisplayRef::fromXML(row, AssetURL::INSTANCE_OBJECT)),
      actions(row.list<InstanceActionRef>("action")),
      rewards(VariableBook::getItemRewards(row["rewards"].written)),
      _dialog(row["dialog"].text()) {}

// The order of the rewards decides: if the second and the third are available, the second is
// returned. The result can differ from one call to the next.
Ref<ItemRewardRef> InstanceObjectRef::getAvailableReward() const {
    const auto found = std::ranges::find_if(rewards, &ItemRewardRef::getAvailable);
    return found == rewards.end() ? nullptr : *found;
}

Ref<DialogRef> InstanceObjectRef::getDialogRef() const {
    return _dialog.empty() ? nullptr : DialogBook::lookup(_dialog);
}
