// The advert that the local forms of the advert kits play. It ends by itself, or when the player closes it.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/game/GameSpriteWindow.h"

class LocalAdvertWindow : public GameSpriteWindow {
public:
    static constexpr int SECONDS = 5;

    LocalAdvertWindow();

    bool finished() const { return _timer->currentCount() >= SECONDS; }

private:
    void update() override;

    const Ref<Timer> _timer = make<Timer>(1000, SECONDS);
};

// Plays the advert above everything else. `done` learns whether it ran to its end, unless `owner` is gone.
void showLocalAdvert(Object* owner, std::function<void(bool finished)> done);
