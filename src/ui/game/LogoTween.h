// A logo that plays once in the middle of the screen, then sends Event::COMPLETE.
#pragma once

#include "ui/game/GameMovieclip.h"

class LogoTween : public GameMovieclip {
public:
    explicit LogoTween(const std::string& layout, double scale = 1);

private:
    void created() override;
    void updateScale();
    void onFrame();

    const double _scale;

    Clip& logo = part<Clip>("logo");
};
