// Items that the player may claim, at the login or from something in the town.
#pragma once

#include "model/date/DateRef.h"
#include "model/item/ItemData.h"

class DialogRef;

class ItemRewardRef : public Object {
public:
    enum RewardType { REWARD_TYPE_NONE, REWARD_TYPE_LOGIN };

    ItemRewardRef(int id, const XMLReader& row);

    // The index in the list, which the server uses as its id.
    const int id;
    const int type;
    const std::string link;
    const ItemData itemData;

    bool getActive() const { return !_date || _date->getActive(); }
    // Not while the player owns a unique item.
    bool getAvailable() const;
    // What is told before the claim; null if there is none.
    Ref<DialogRef> dialog() const;

private:
    const std::string _dialog;
    const std::optional<DateRef> _date;
};
