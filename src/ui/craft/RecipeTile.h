// The base of the rows of upgrades, reforges, trades and fusions: the result, its costs, and the button that makes it.
#pragma once

#include "model/item/ItemData.h"
#include "model/language/TextKey.h"
#include "ui/game/GameSpriteContainer.h"
#include "ui/utility/ListView.h"

class CostRow;
class ItemIcon;

class RecipeTile : public GameSpriteContainer {
public:
    static ListOptions listOptions() { return {.rowHeight = 88, .empty = "ui_no_items"_text()}; }
    // Updates the rows that a list has made so far.
    static void updateAll(const ListView& list);

    DisplayObject& craftBtn = part<DisplayObject>("craftBtn");

    bool getRequirementsMet() const { return !locked() && _costs && ItemData::owned(*_costs); }
    void loadAssets() override;
    void update() override;

protected:
    // Without `costs` the price is not known, and the recipe cannot be made. `shade` darkens a row that is too dear.
    RecipeTile(const ItemData& result, std::optional<ItemDatas> costs, const std::string& label, double shade);

    // A locked recipe shows neither its result nor its costs.
    virtual bool locked() const { return false; }
    // What the player is asked before craft().
    virtual std::string question() const = 0;
    virtual void craft() = 0;

private:
    const ItemData _result;
    const std::optional<ItemDatas> _costs;
    const double _shade;
    // Both are null until the row is first seen.
    ItemIcon* _icon = nullptr;
    CostRow* _costRow = nullptr;
};
