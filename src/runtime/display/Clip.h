// A container with a timeline: frames from 1, some of them labelled, and children that the frames place.
// Each child is a slot of the timeline and one instance for the clip's life, whatever frame is shown, so every named
// child can be bound at once. A frame change attaches only what enters, touches only children that are still in the
// clip, and writes place and text box, never text, visibility, colour, frame or children.
#pragma once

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

    // Frame numbers are limited to those that exist. A missing label changes nothing and gives false.
    void gotoAndStop(int frame);
    void gotoAndPlay(int frame);
    bool gotoAndStop(const std::string& label);
    bool gotoAndPlay(const std::string& label);
    void nextFrame();
    void previousFrame();
    void play();
    void stop();

    // One step of a running clip, from the last frame to the first. The runtime calls it for clips on the stage.
    void advance();

protected:
    void stageChanged(bool shown) override;
    // For a class that is a layout and a clip at once; see Layout.
    void setTimeline(std::shared_ptr<const Timeline> timeline);

private:
    friend class LayoutBuilder;
    void show(int frame);

    std::shared_ptr<const Timeline> _timeline;
    std::vector<Ref<DisplayObject>> _slots;
    int _frame = 1;
    bool _playing = false;
};
