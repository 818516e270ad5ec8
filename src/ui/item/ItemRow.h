// Shows a few items side by side, such as the rewards of a place.
#pragma once

#include "ui/item/ItemIcon.h"

// Adds a clickable icon for each item to `parent`. The row is centred in the named placeholder, and its icons move
// together to stay within it.
ItemIcon::Tiles addItemRow(Sprite& parent, const std::string& placeholder, const ItemDatas& items);
