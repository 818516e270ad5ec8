// The publisher's logo.
#pragma once

#include "ui/game/LogoTween.h"

// Gives the logo animation its layout and adds nothing else.
class FernwickLogoTween : public LogoTween {
public:
    FernwickLogoTween() : LogoTween("fernwick/FernwickLogoTween") {}
};
