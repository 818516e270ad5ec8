// Opens the administrators' tools from anywhere in the game.
#pragma once

void showAdminTools();
