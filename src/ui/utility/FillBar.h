// How much there is of something, shown by a bar.
#pragma once

class Clip;

// Shows this share of a bar's length, and the frame that belongs to it if the bar changes its look.
void fillBar(Clip& bar, double share);
