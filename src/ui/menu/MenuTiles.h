// The heads-up buttons that show nothing but an icon and a caption.
#pragma once

#include "ui/menu/MenuButton.h"

enum class MenuTile { SETTINGS, GUILD, FAMILIARS, SHOP, QUEST, PVP, CRAFT, BRAWL, RAID, FISHING, MONTH, FERNWICK, AD };

// The button's name() is that of its row, such as "MenuInterfaceQuestTile".
Ref<MenuButton> makeMenuTile(MenuTile tile);
