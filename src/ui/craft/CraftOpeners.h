// Opens the craft window from anywhere in the game.
#pragma once

#include "model/item/ItemData.h"

class CraftTradeRef;

void showCraftWindow();
// `currencies` are the tiles to keep in sight.
void showItemExchangeWindow(const ItemData& stack, const std::vector<int>& currencies);
// In place of the craft window, if that is open.
void showItemReforgeWindow(const Ref<ItemRef>& item, const std::vector<int>& currencies);
void showCraftTradeWindow(const std::vector<Ref<CraftTradeRef>>& trades);
