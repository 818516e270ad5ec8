// A non-player character: an enemy, or the body of a familiar.
#pragma once

#include "model/ability/Abilities.h"
#include "model/assets/AssetDisplayRef.h"
#include "model/book/BaseRef.h"
#include "model/game/GameModifier.h"
#include "runtime/net/Message.h"

class NPCRef : public BaseRef {
public:
    NPCRef(int id, const XMLReader& row);

    // The figures that a message lists.
    static std::vector<Ref<NPCRef>> listFromMessage(const Message& message);
    static std::vector<Ref<NPCRef>> getBossesFromList(const std::vector<Ref<NPCRef>>& list);

    const std::string link;
    // The figure's box on the battle field.
    const std::optional<Rectangle> bounds;
    // How far from its place in the formation it stands, and whether that is the upper edge.
    const Point offset;
    const bool anchorTop;
    const bool boss;
    // Null for a figure without art.
    const Ref<AssetDisplayRef> displayRef;
    const Abilities abilities;
    const GameModifiers modifiers;
};
