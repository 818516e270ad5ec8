// The base of everything that explains itself by a text: with a mouse when the pointer rests on it, on phones by a long
// press or a tap.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/game/TextTooltip.h"

struct TextTooltipOptions {
    std::string text = {};
    // On phones: at once by a tap.
    bool click = false;
    TextTooltip::ArrowPosition arrowPosition = TextTooltip::ARROW_POSITION_NONE;
    // What it points at, if not at the sprite.
    Weak<DisplayObject> target = {};
    double offset = 0, width = 200;
};

class GameTextSprite : public GameSprite {
public:
    explicit GameTextSprite(const std::string& layout, const TextTooltipOptions& tooltip = {});

    // For the next time that it shows.
    void setTooltipText(const std::string& text) { _tooltip.text = text; }
    // Whether its tooltip shows. Event::CHANGE tells of it.
    bool active() const { return _active; }

private:
    void wait();
    void stopWaiting();
    void show();
    void hide();
    void onHidden();

    TextTooltipOptions _tooltip;
    Ref<Timer> _timer;
    bool _active = false;
};
