#include "ui/dungeon/DungeonAdWindow.h"

#include "model/fernwick/AnalyticsNames.h"
#include "model/language/TextKey.h"
#include "model/platform/Adverts.h"
#include "model/utility/SaveState.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/CheckBox.h"

DungeonAdWindow::DungeonAdWindow(Dungeon& dungeon, DungeonObject& object)
    : DungeonObjectWindow("dungeon/DungeonAdWindow", dungeon, object),
      disableBox(place("disableBox", make<CheckBox>("ad_disable_desc"_text(), saveState().adsDisabled()))) {
    showText("nameTxt", "dungeon_treasure_name"_text());
    showText("descTxt", "ad_dungeon_desc"_text());
}

void DungeonAdWindow::act() {
    if (_watching)
        return;
    setWatching(true);
    watchAd(this, {.context = AD_CONTEXT_DUNGEON,
                   .completed =
                       [this](int duration) {
                           setWatching(false);
                           activate({.currencyCost = std::max(0, duration)}, true, false);
                       },
                   .abandoned = [this] { setWatching(false); }});
}

void DungeonAdWindow::decline() {
    if (!_watching)
        DungeonObjectWindow::decline();
}

void DungeonAdWindow::setWatching(bool watching) {
    _watching = watching;
    Util::setObjectEnabled(&part<DisplayObject>("declineBtn"), !watching);
}

void DungeonAdWindow::remove() {
    saveState().setAdsDisabled(disableBox.checked());
    DungeonObjectWindow::remove();
}
