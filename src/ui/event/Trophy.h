// The cup beside a rank.
#pragma once

#include "runtime/display/Clip.h"

// The clip has a frame for each top rank, and a last one for all others and for the unranked.
inline void showTrophy(Clip& trophy, int rank) {
    trophy.gotoAndStop(rank > 0 && rank < trophy.totalFrames() ? rank : trophy.totalFrames());
}
