// Lets the player pick one of a few items, such as a potion for a member of the party. One that is not owned is offered
// for sale.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

// Sends Event::SELECT when it has begun to slide out with a choice.
class ItemSelectWindow : public GameSpriteWindow {
public:
    // `context` is that of a purchase. `targetName`, as HTML, is whom the question names; it may be empty.
    explicit ItemSelectWindow(std::vector<Ref<ItemRef>> items, const std::string& context = {},
                              const std::string& targetName = {});

    const Ref<ItemRef>& selectedItem() const { return _selectedItem; }

private:
    void update() override;
    void pick(const Ref<ItemRef>& item);
    void select(const Ref<ItemRef>& item);

    const std::string _context, _targetName;
    Ref<ItemRef> _selectedItem;

    ListView& list = placeList({.rowHeight = 184, .horizontal = true});
};
