// A ripple where the player has tapped, or again and again where he should.
#pragma once

#include "runtime/display/Clip.h"

class ClickIndicator : public Sprite {
public:
    // One that does not loop leaves by itself.
    explicit ClickIndicator(Point place, bool loop = false, bool sound = true);

private:
    void created() override;
    void onFrame();

    const bool _loop;

    Clip& ripple = part<Clip>("ripple");
};
