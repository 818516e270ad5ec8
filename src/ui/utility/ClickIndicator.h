// A ripple where the player has tapped, or a repeating one where he should tap.
#pragma once

#include "runtime/display/Clip.h"

class ClickIndicator : public Sprite {
public:
    // Without `loop`, it removes itself after playing once.
    explicit ClickIndicator(Point place, bool loop = false, bool sound = true);

private:
    void created() override;
    void onFrame();

    const bool _loop;

    Clip& ripple = part<Clip>("ripple");
};
