// Shows a few items side by side, such as the rewards of a place.
#pragma once

#include "ui/item/ItemIcon.h"

// Adds a clickable icon for each item to `parent`. The row is centred on the named placeholder, whose width is the
// distance between icons.
ItemIcon::Tiles addItemRow(Sprite& parent, const std::string& placeholder, const ItemDatas& items);
