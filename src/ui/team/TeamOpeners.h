// Lets the player put a team together, from anywhere in the game.
#pragma once

#include <functional>

#include "model/team/Teams.h"

class GameScreen;
class TeamWindow;

// Opens the team window in place of `parent`. `chosen` gets the team each time the player accepts, after it has been
// stored in the character's Teams, and ends with `parent`. The window stays open. `type` is a TeamData::Type.
TeamWindow* showTeamWindow(GameScreen& parent, int type, const TeamRules& rules,
                           std::function<void(const Teammates&)> chosen);
// Lets the player choose a team as above. Under rules with a single slot the player goes alone: `chosen` runs at once,
// and null is returned.
TeamWindow* chooseTeam(GameScreen& parent, int type, const TeamRules& rules,
                       std::function<void(const Teammates&)> chosen);
// Opens a player's profile or a familiar's window.
void showTeammate(const TeammateData& teammate);
