// The small square that stands for one member of the player's arena team.
#pragma once

#include "model/team/TeammateData.h"
#include "ui/game/GameSpriteContainer.h"

// A familiar's item tile, a player's face that opens the profile, or an empty slot for a member that does not resolve.
// The origin is in the middle.
Ref<GameSpriteContainer> makeTeamMemberTile(const TeammateData& member);
