// The one-off bundle: what is in it, how its equipment looks and compares, how long it is on offer, and its price.
#pragma once

#include "model/date/Deadline.h"
#include "model/payment/PaymentRef.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"

class PaymentNBPWindow : public GameSpriteWindow {
public:
    explicit PaymentNBPWindow(const Ref<PaymentRef>& bundle);

private:
    void doItemContents();
    void showContents(const ItemDatas& contents);
    void showPreview(const ItemDatas& contents);
    void showCost();
    void updateTime();
    void update() override;
    bool soldOut() const;

    const Ref<PaymentRef> _bundle;
    const Ref<ItemRef> _item;
    const Ref<Deadline> _end = make<Deadline>();
    bool _priced = false;

    ListView& list = addItemCells(placeList(itemGrid()));
};
