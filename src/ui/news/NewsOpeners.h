// Opens the news from anywhere in the game.
#pragma once

void showNewsWindow();
