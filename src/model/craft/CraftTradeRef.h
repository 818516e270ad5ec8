// A trade recipe, listed in the craft window once it is revealed.
#pragma once

#include "model/game/GameRequirement.h"
#include "model/item/ItemTradeRef.h"

class CraftTradeRef : public Object {
public:
    enum TradeType { TRADE_TYPE_NONE, TRADE_TYPE_MOUNT };

    CraftTradeRef(int id, const XMLReader& row);

    // The index among the trades, which the server uses as its id.
    const int id;
    const int type;
    const ItemTradeRef tradeRef;

    // Whether its feature is unlocked and the player has ever had each of the items that reveal it.
    bool isOpen() const;

private:
    const Ref<GameRequirement> _requirement;
    const std::vector<Ref<ItemRef>> _revealItems;
};
