// Joining a brawl room from a search, an invitation or the end of a battle.
#pragma once

// Both do nothing while the player is engaged.
void doBrawlJoin(int index, bool invited = false);
void doBrawlRejoin();

// Joins the brawl for which the player has changed the server instance. Returns whether there was one.
bool checkKeptBrawl();
