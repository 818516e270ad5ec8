// The rows that turn one item into another: by an upgrade, or by reforging. The reply says what is gained and spent.
#pragma once

#include "dalcs/Request.h"
#include "model/craft/CraftRef.h"
#include "ui/craft/RecipeTile.h"

class ItemConversionTile : public RecipeTile {
protected:
    ItemConversionTile(const Ref<ItemRef>& source, const Ref<ItemRef>& result, const Ref<CraftRef>& cost,
                       const std::string& label);

    // Applies the reply and shows the result. The row's window closes together with that list.
    void convert(const Ref<Request>& request, const char* economyType);

    const Ref<ItemRef> item;

private:
    void showResult(const Message& reply);
};

class EquipmentUpgradeTile : public ItemConversionTile {
public:
    // `path` is an index into the item's upgrades.
    EquipmentUpgradeTile(const Ref<ItemRef>& source, int path);

private:
    std::string question() const override;
    void craft() override;

    const int _path;
};

class ItemReforgeTile : public ItemConversionTile {
public:
    ItemReforgeTile(const Ref<ItemRef>& source, const Ref<ItemRef>& target);

private:
    std::string question() const override;
    void craft() override;

    const Ref<ItemRef> _target;
};
