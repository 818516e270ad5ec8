// The campaign map, one zone at a time. One window lasts for the whole login, so that after a run it can animate what
// has changed. Open it with showZoneWindow().
#pragma once

#include "ui/dialog/Loading.h"
#include "ui/game/GameSpriteWindow.h"

class MapView;
class ZoneNode;
class ZoneRef;

class ZoneWindow : public GameSpriteWindow {
public:
    explicit ZoneWindow(const Ref<ZoneRef>& zone);
    ~ZoneWindow() override;

    // Whether the last run was lost, for the hint that follows a defeat.
    void setDefeated(bool defeated) { _defeated = defeated; }
    // Shows another zone and remembers it for the next login. Null changes nothing.
    void setZoneRef(const Ref<ZoneRef>& zone);
    void reloadAssets();

private:
    void onAdded();
    void onScrolledIn();
    void onLoaded();
    void onWheel(const MouseEvent& event);
    void updateControls();
    // Null when there is no such zone, or it is locked.
    Ref<ZoneRef> getPreviousZone() const;
    Ref<ZoneRef> getNextZone() const;
    void showZoneList();

    void checkChanges();
    bool showCompleteNotification();
    void checkTutorial();
    bool pointAt(int step, ZoneNode& node);

    Ref<ZoneRef> _zone;
    // Whether the zone was completed at the last check.
    bool _complete = false;
    bool _loaded = false, _defeated = false;

    // For the map's picture.
    Loading _loading;
    MapView& map;
};
