// The controls of the fishing mode. They lead through one turn after another: gear, cast, bite, catching game, result.
// Each step is told to the room; from the cast on, the next one begins only with the room's answer.
#pragma once

#include "ui/game/GameSprite.h"

class Instance;
class InstanceFishingScreen;
class InstanceObject;
class InstancePlayer;

class InstanceFishingInterface : public GameSprite {
public:
    // `spot` says which way the player faces; it may be null.
    InstanceFishingInterface(Instance& instance, const InstanceObject* spot);
    ~InstanceFishingInterface() override;

    // For the screens: the player has changed his gear, is ready, has cast, has ended the catching game.
    void sendFishingStart();
    // For the first screen: what he fishes with may have come or gone.
    void updateGear();
    void doFishingCasting();
    void doFishingCast(int distance);
    void doCatchSend(int chanceID = MISS);

    // For the room: its answers to the cast, the bite and the catch. Those that come out of turn are ignored.
    void doFishingCatching();
    void doFishingCatchStart();
    void doFishingCatchComplete(bool success);

    // Puts the rod away and tells the room, however the mode ends.
    void clear() override;

private:
    static constexpr int MISS = -1;
    enum Step { GEAR, AIMING, CAST_SENT, WAITING, BITE_SENT, CATCHING, CATCH_SENT };

    void created() override;
    void fitScreen();
    // Null once the room or the player is gone.
    InstancePlayer* getPlayer() const;
    void setStep(Step step);
    // Null only closes the present one.
    void showScreen(const Ref<InstanceFishingScreen>& screen);
    void doFishingStart();
    void onLanded();
    void onBite();
    void lookAtPlayer();
    void doFishingEnd();

    const Weak<Instance> _instance;
    const bool _flipped;
    Step _step = GEAR;
    Ref<InstanceFishingScreen> _screen;
    // Owns the waits of the present turn.
    const Ref<Object> _turn = make<Object>();
};
