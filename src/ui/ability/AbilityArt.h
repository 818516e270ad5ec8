// What the tiles and the rows of abilities draw alike.
#pragma once

class AbilityRef;
class Asset;
class Clip;
class Sprite;

// Fills the box of `holder` with the ability's icon as soon as that has loaded. Returns the icon.
Asset& showAbilityIcon(Sprite& holder, const AbilityRef& ability);
// Stops a clip of four frames on the ability's number of notches, or removes it if there are none.
void showAbilityCost(Clip& notches, const AbilityRef& ability);
