// A small tile for a bonus that runs out: its icon, a shrinking bar and the time left. Its origin is its middle.
#pragma once

#include "model/game/GameModifier.h"
#include "runtime/time/Timer.h"
#include "ui/game/ClickTile.h"

class Asset;

// update() runs once a second. Sends Event::CHANGE when its bonus has ended or has been replaced.
class GameTimeTile : public ClickTile {
public:
    GameTimeTile();
    ~GameTimeTile() override;

    void clear() override;

protected:
    void created() override;
    virtual void onClick() = 0;

    // Sets the time left and the whole time, in milliseconds.
    void setTime(double current, double total);
    // The asset must be centred; null shows no picture.
    void setAsset(const Ref<Asset>& asset);
    // Opens the window with a bonus's details, unless no time is left.
    static void showDetails(const std::string& name, double remaining, double total, const GameModifiers& modifiers);

private:
    void placeAsset();

    const Ref<Timer> _timer = make<Timer>(1000);
    Ref<Asset> _asset;
};
