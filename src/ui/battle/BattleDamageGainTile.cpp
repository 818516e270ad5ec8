#include "ui/battle/BattleDamageGainTile.h"

#include "model/ability/AbilityRef.h"
#include "model/audio/AudioManager.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "runtime/input/MouseEvent.h"

BattleDamageGainTile::BattleDamageGainTile()
    : GameTextSprite("battle/BattleDamageGainTile", {.arrowPosition = TextTooltip::ARROW_POSITION_DOWN}) {
    setMouseChildren(false);
    setHandCursor(true);
    setVisible(false);
    lightUp(*this, 0.15);
    addEventListener(MouseEvent::CLICK, this, &BattleDamageGainTile::onClick);
}

void BattleDamageGainTile::setDamageGain(int value) {
    setVisible(value != 0);
    if (value == 0)
        return hideTooltip();
    showText("valueTxt", Util::numberFormat(value));
    setTooltipText(Util::colorString(Util::formatLabel(lang::BATTLE_ENRAGE()), AbilityRef::NAME_COLOR) + "<br>" +
                   lang::BATTLE_ENRAGE_DESC({Util::numberFormat(value)}, true));
}

// On a phone, the press that has opened the tooltip spends nothing.
void BattleDamageGainTile::onClick() {
    if (AppInfo::isMobile() && active())
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    dispatchEvent(Event::SELECT);
}
