// A prop or a person in a room: its appearance, its function and its idle actions.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/book/BaseRef.h"
#include "model/item/ItemRewardRef.h"

// One step of the object's repeating actions.
struct InstanceActionRef {
    enum Type { TYPE_WAIT, TYPE_MOVE, TYPE_ANIMATE };

    explicit InstanceActionRef(const XMLReader& action);

    const int type;
    // To wait: seconds, or the least and the most. To move: tiles, and to animate: labels, of which one is chosen.
    const std::vector<std::string> values;
};

class InstanceObjectRef : public BaseRef {
public:
    // What happens when a player comes up to it.
    enum ObjectType {
        OBJECT_TYPE_NONE,
        OBJECT_TYPE_QUEST,
        OBJECT_TYPE_PVP,
        OBJECT_TYPE_LEADERBOARD,
        OBJECT_TYPE_PVP_STATUES,
        OBJECT_TYPE_CRAFT,
        OBJECT_TYPE_SHOP,
        OBJECT_TYPE_RAID,
        OBJECT_TYPE_DAILY_QUESTS,
        OBJECT_TYPE_FUSION,
        OBJECT_TYPE_MOUNTS,
        OBJECT_TYPE_RIFTS,
        OBJECT_TYPE_RUNE,
        OBJECT_TYPE_GAUNTLET,
        OBJECT_TYPE_FISHING,
        OBJECT_TYPE_INSTANCE,
        OBJECT_TYPE_GUILD_HALL_COSMETIC,
        OBJECT_TYPE_DIALOG,
        OBJECT_TYPE_FAMILIAR_STABLE,
        OBJECT_TYPE_ENCHANTS,
        OBJECT_TYPE_INVASION,
        OBJECT_TYPE_BRAWL,
        OBJECT_TYPE_REWARD,
        OBJECT_TYPE_FISHING_STATUES,
        OBJECT_TYPE_FISHING_EVENTS,
        OBJECT_TYPE_FISHING_SHOP,
        OBJECT_TYPE_FISHING_MODE
    };
    static int getObjectType(std::string_view word);

    // The id is the place among the objects of the room.
    InstanceObjectRef(int id, const XMLReader& row);

    const int type;
    // What the type needs to know: the room behind a door, the link of a dialog or of a kind of decoration.
    const std::string value;
    // The name by which other tables refer to it; case-insensitive.
    const std::string link;

    // -1 for an object that stands on none: its offset alone says where it is.
    const int tileID;
    // The offset from the tile's standing point.
    const Point offset;
    // Looks to the left.
    const bool flipped;
    // Whether it appears only when a hall decoration asks for it.
    const bool hidden;
    // In pixels a second.
    const int speed;
    // Of two objects on the same spot, the one with the higher order is drawn in front.
    const int order;
    // The tiles that nobody can walk on while it is there.
    const std::vector<int> collision;
    // Null for an object without looks.
    const Ref<AssetDisplayRef> displayRef;

    const std::vector<InstanceActionRef> actions;
    const std::vector<Ref<ItemRewardRef>> rewards;

    bool getClickable() const { return type != OBJECT_TYPE_NONE && type != OBJECT_TYPE_GUILD_HALL_COSMETIC; }
    // The first one that the player can have now, or null.
    Ref<ItemRewardRef> getAvailableReward() const;
    // What is told when a player uses it for the first time; null if there is none.
    Ref<DialogRef> getDialogRef() const;

private:
    const std::string _dialog;
};
