#include "ui/game/TextTooltip.h"

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"
#include "ui/tutorial/Tutorial.h"

namespace {

Weak<TextTooltip>& shown() {
    static Weak<TextTooltip> tooltip;
    return tooltip;
}

}  // namespace

TextTooltip* TextTooltip::show(const std::string& text, ArrowPosition arrowPosition, const Target& target,
                               double offset, double width) {
    hide();
    if (text.empty() || Tutorial::hasPopup())
        return nullptr;
    Ref<TextTooltip> tooltip = make<TextTooltip>(text, arrowPosition, target, offset, width);
    Screen::CONTAINER().addToLayer(tooltip, GameContainer::LAYER_TOOLTIP);
    if (AppInfo::isMobile())
        Screen::STAGE().addEventListener(MouseEvent::DOWN, tooltip.get(), &TextTooltip::remove);
    if (target.object)
        target.object->addEventListener(Event::REMOVED_FROM_STAGE, tooltip.get(), &TextTooltip::remove);
    shown() = tooltip;
    return tooltip.get();
}

void TextTooltip::hide() {
    if (TextTooltip* tooltip = shown().get())
        tooltip->remove();
    shown() = {};
}
