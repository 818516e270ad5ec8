// Opens the administrators' tools from anywhere in the game.
#pragma once

// Opens the console, or first its login. Does nothing unless the logged-in character is an administrator.
void showAdminTools();
