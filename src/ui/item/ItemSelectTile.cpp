#include "ui/item/ItemSelectTile.h"

#include "model/character/Character.h"
#include "model/utility/Markup.h"
#include "ui/display/TextFields.h"
#include "ui/item/ItemIcon.h"

ItemSelectTile::ItemSelectTile(const Ref<ItemRef>& item)
    : ClickTile("item/ItemSelectTile"),
      itemRef(item),
      icon(place("icon", make<ItemThumbnail>(item, -1))) {
    setName(item->name());
    Util::verticalAlignTextfield(part<TextField>("nameTxt"), item->coloredName());
    Util::verticalAlignTextfield(part<TextField>("descTxt"), Util::parseString(item->desc()));
    update();
}

// As a filter, so that the hover light does not take the darkening away.
void ItemSelectTile::update() {
    const int owned = std::max(0, me().getItemQty(*itemRef));
    icon.setQty(owned, true);
    setFilter(owned > 0 ? ColorMatrix() : ColorMatrix::scaled(0.5f, 0.5f, 0.5f));
}
