// Opens the shop from anywhere in the game.
#pragma once

void showShopWindow();
// Turns an open shop to its first tab.
void showShopFirstTab();
