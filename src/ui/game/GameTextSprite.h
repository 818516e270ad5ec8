// The base of sprites with a text tooltip, shown on hover with a mouse, and by a long press or a tap on phones.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/game/TextTooltip.h"

struct TextTooltipOptions {
    std::string text = {};
    // On phones, shows the tooltip on a tap instead of a long press.
    bool click = false;
    TextTooltip::ArrowPosition arrowPosition = TextTooltip::ARROW_POSITION_NONE;
    // The object that the tooltip points at; by default the sprite.
    Weak<DisplayObject> target = {};
    double offset = 0, width = 200;
};

class GameTextSprite : public GameSprite {
public:
    explicit GameTextSprite(const std::string& layout, const TextTooltipOptions& tooltip = {});

    // Takes effect the next time the tooltip is shown.
    void setTooltipText(const std::string& text) { _tooltip.text = text; }
    // Whether the tooltip is shown. A change sends Event::CHANGE.
    bool active() const { return _active; }

protected:
    // Takes the tooltip away, also one that is about to come.
    void hideTooltip();

private:
    void wait();
    void stopWaiting();
    void show();
    void onHidden();

    TextTooltipOptions _tooltip;
    Ref<Timer> _timer;
    bool _active = false;
};
