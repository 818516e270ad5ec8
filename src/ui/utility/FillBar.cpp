/*
 * Limits the share to 0 to 1, with NaN as 0, and shows it by frame and by mask, taking the old
 * mask off before measuring the bar.
 */
#include "ui/utility/FillBar.h"

#include <algorithm>
#include <cmath>

#include "runtime/display/Clip.h"

void fillBar(Clip& bar, double share) {
    share = std::isnan(share) ? 0 : std::clamp(share, 0.0, 1.0);
    bar.setVisible(share > 0);
    // Frames run from full to empty: of 4 frames, a share of 0.25 selects frame 3.
    bar.gotoAndStop(int(roundHalfUp(bar.totalFrames() * (1 - share))));
    bar.setMask({});
    Rectangle shown = bar.bounds();
    shown.width = roundHalfUp(shown.width * share);
    bar.setMask(shown);
}
