// A tile, row or page that is pressed as a whole. It lights up under the pointer and sends Event::SELECT when pressed.
#pragma once

#include "ui/game/GameSpriteContainer.h"

class ClickTile : public GameSpriteContainer {
public:
    explicit ClickTile(const std::string& layout, double brightness = 0.2);

protected:
    // The part that lights up.
    virtual DisplayObject& lit() { return *this; }

private:
    void onOver();
    void onOut();
    void onClick();

    const double _brightness;
};
