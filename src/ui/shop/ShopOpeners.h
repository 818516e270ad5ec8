// Opens the shop from anywhere in the game.
#pragma once

void showShopWindow();
