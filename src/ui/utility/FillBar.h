// Progress bars.
#pragma once

class Clip;

// Fills `share` (0 to 1) of the bar, and selects the matching frame if the bar has several.
void fillBar(Clip& bar, double share);
