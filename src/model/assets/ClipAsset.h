// An animated clip. Its labelled ranges of frames are animations, played by name.
#pragma once

#include <string>

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"

class GameEvent;
class Timer;

// Sends Event::CHANGE also whenever an animation begins anew or ends.
class ClipAsset : public Asset {
public:
    static constexpr const char* ANIMATION_IDLE = "idle";
    static constexpr const char* ANIMATION_WALK = "walk";
    static constexpr const char* ANIMATION_HIT = "hit";
    static constexpr const char* ANIMATION_ATTACK_2 = "attack2";
    static constexpr const char* ANIMATION_FISHING_CASTING_START = "fishingCastingStart";
    static constexpr const char* ANIMATION_FISHING_CASTING_IDLE = "fishingCastingIdle";
    static constexpr const char* ANIMATION_FISHING_CAST = "fishingCast";
    static constexpr const char* ANIMATION_FISHING_CATCHING_START = "fishingCatchingStart";
    static constexpr const char* ANIMATION_FISHING_CATCHING_IDLE = "fishingCatchingIdle";
    // The label of an object that has been used up.
    static constexpr const char* LABEL_INACTIVE = "inactive";

    explicit ClipAsset(const AssetOptions& options = {});
    ~ClipAsset() override;

    // These do nothing and return false if there is no clip or no such label.
    virtual bool goToLabel(const std::string& label, bool play = false);
    virtual void goToFrame(int frame, bool play = false);
    // Goes to a frame and stops. frame() returns the last one set, whatever has played since.
    virtual void setFrame(int frame);
    int frame() const { return _frame; }
    // The label of the clip's present frame or of the nearest one before it.
    virtual std::string getCurrentLabel() const;

    // False while another animation plays: stop that first. At its end, an animation that does not loop sends
    // AssetEvent::ANIMATION_END and goes on with the end label, looping; without one it stands on its last frame.
    // A range within the animation whose label begins with "trigger" belongs to it: AssetEvent::ANIMATION_TRIGGER is
    // sent when it is reached, and from then on that is the animation's label.
    virtual bool playAnimation(const std::string& label, bool loop = true, double speed = 1,
                               const std::string& endLabel = {});
    virtual void stopAnimation();
    // The animation that plays, or empty.
    virtual const std::string& label() const { return _label; }

    // Play and stop a second animated part, if the asset has one, such as a rider's mount.
    virtual bool playSubAnimation(const std::string&, bool = true, double = 1, const std::string& = {}) { return true; }
    virtual void stopSubAnimation() {}

    void clear() override;

protected:
    void fill(const AssetFile& file) override;

private:
    Clip* clip() const { return dynamic_cast<Clip*>(object()); }
    void onFrame(const GameEvent& event);
    void onTimer();
    // False once the animation has begun anew or ended.
    bool step();
    void endRange();
    // False when a listener has stopped or changed the animation.
    bool checkTrigger();

    const AssetOptions _options;
    int _frame = 1;

    bool _playing = false, _loop = true;
    int _round = 0;
    double _speed = 1;
    std::string _label, _endLabel;
    // At normal speed the frames of the art that are due; otherwise the place in the clip, by a clock of its own.
    double _owed = 0, _place = 0;
    std::int64_t _before = 0;
    Ref<Timer> _timer;
};
