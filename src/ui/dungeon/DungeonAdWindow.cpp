/*
 * Runs the offer of a treasure for an advert. act() locks the window and starts the advert; its
 * end unlocks the window and activates the object, while a break-off only unlocks it, so that the
 * player can try again or decline.
 */
#include "ui/dungeon/DungeonAdWindow.h"

#include "model/fernwick/AnalyticsNames.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Adverts.h"
#include "model/utility/SaveState.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/CheckBox.h"

DungeonAdWindow::DungeonAdWindow(Dungeon& dungeon, DungeonObject& object)
    : DungeonObjectWindow("dungeon/DungeonAdWindow", dungeon, object),
      disableBox(place("disableBox", make<CheckBox>(lang::AD_DISABLE_DESC(), saveState().adsDisabled()))) {
    showText("nameTxt", lang::DUNGEON_TREASURE_NAME());
    showText("descTxt", lang::AD_DUNGEON_DESC());
}

void DungeonAdWindow::act() {
    // A second press must not start another advert while one is running.
    if (_watching)
        return;
    setWatching(true);
    watchAd(this, {.context = AD_CONTEXT_DUNGEON,
                   .completed =
                       [this](int duration) {
                           setWatching(false);
                           // The advert's length travels in the field for the cost: 30 is sent as
                           // 30, and a negative length as 0.
                           activate({.currencyCost = std::max(0, duration)}, true, false);
                       },
                   .abandoned = [this] { setWatching(false); }});
}

void DungeonAdWindow::decline() {
    if (!_watching)
        DungeonObjectWindow::decline();
}

// An advert cannot be called off, so the window waits for it, or for word that none comes.
void DungeonAdWindow::setWatching(bool watching) {
    _watching = watching;
    for (const char* button : {"closeBtn", "declineBtn", "actionBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), !watching);
}

void DungeonAdWindow::remove() {
    // The auto-pilot's check in DungeonContact and createNodes of a later dungeon go by this
    // setting.
    saveState().setAdsDisabled(disableBox.checked());
    DungeonObjectWindow::remove();
}
