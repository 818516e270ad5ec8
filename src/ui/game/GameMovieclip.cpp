#include "ui/game/GameMovieclip.h"

#include "model/utility/Rasterise.h"

Shape* GameMovieclip::convertToShape() {
    return Util::convertToShape(*this);
}
