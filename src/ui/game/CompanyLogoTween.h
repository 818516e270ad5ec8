// The logo of the company that makes the game.
#pragma once

#include "ui/game/LogoTween.h"

class CompanyLogoTween : public LogoTween {
public:
    CompanyLogoTween() : LogoTween("game/CompanyLogoTween", 2) {}
};
