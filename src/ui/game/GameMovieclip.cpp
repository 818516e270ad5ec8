/*
 * Leaves the snapshot to the shared rasterising helper, applied to this clip.
 */
#include "ui/game/GameMovieclip.h"

#include "ui/display/Rasterise.h"

Shape* GameMovieclip::convertToShape() {
    return Util::convertToShape(*this);
}
