// A container with a timeline: frames from 1, some of them labelled, and children that the frames place.
// Each child belongs to a slot of the timeline and is one instance for the clip's life, whatever frame is shown, so
// every named child can be bound at once. A frame change writes the whole place of the children that are still in the
// clip, text boxes included, and never their text, visibility, colour, frame or children. What code has taken out
// stays out.
#pragma once

#include <memory>

#include "runtime/display/Sprite.h"

struct Timeline;

class Clip : public Sprite {
public:
    Clip();
    explicit Clip(const std::string& layout);
    explicit Clip(std::shared_ptr<const Timeline> timeline);
    ~Clip() override;

    int totalFrames() const;
    int currentFrame() const { return _frame; }
    // The label of the current frame or of the nearest labelled one before it; empty before the first.
    const std::string& currentLabel() const;
    bool hasLabel(const std::string& label) const;
    bool playing() const { return _playing; }

    // Frame numbers are clamped. A missing label changes nothing and returns false.
    void gotoAndStop(int frame);
    void gotoAndPlay(int frame);
    bool gotoAndStop(const std::string& label);
    bool gotoAndPlay(const std::string& label);
    // Both stop the clip, at the first and the last frame too.
    void nextFrame();
    void previousFrame();
    void play();
    void stop();
    // Freezes the clip for good, and releases the children that it does not show.
    void settle();

    // Advances every running clip on the stage by one frame, wrapping at the end. The loop calls it once a frame;
    // stopped clips cost nothing.
    static void advanceAll();

protected:
    void stageChanged(bool shown) override;
    // For a class that is built without a timeline and becomes a clip later. Once only.
    void setTimeline(std::shared_ptr<const Timeline> timeline);

private:
    struct Child {
        Ref<DisplayObject> object;
        // Whether the clip has detached the child because the current frame lacks it.
        bool kept = true;
    };

    void jump(int frame);
    void show(int frame);
    void attach(std::size_t slot);
    void setPlaying(bool playing);
    void updateRunning();

    std::shared_ptr<const Timeline> _timeline;
    std::vector<Child> _slots;
    int _frame = 1;
    bool _playing = false, _running = false;
};
