// Opens the shop from anywhere in the game.
#pragma once

void showShopWindow();
// Brings an open shop back to its first tab.
void showShopFirstTab();
