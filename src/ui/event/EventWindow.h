// The window of a timed event, for all seven types: countdown, standings, refresh, loot, and the choice of the cost. A
// type gives a description and a layout, and overrides play().
//
// Every layout has the parts of event/EventHead, and trophy, rankTxt, valueTxt, refreshBtn, refreshTxt, ranksBtn and
// rewardsBtn. These work if the layout has them: valueLabelTxt, altLabelTxt, altTxt, loadingIcon, playBtn, lootBtn,
// helpBtn, teamBtn, consumablesBtn, and the places "cost" and "currency". Without a lootBtn, loot is claimed at once.
#pragma once

#include "dalcs/BaseDALC.h"
#include "model/event/EventCharacterData.h"
#include "model/event/EventRef.h"
#include "model/language/TextKey.h"
#include "ui/event/EventCountdown.h"
#include "ui/event/EventSetting.h"
#include "ui/event/Inquiry.h"
#include "ui/event/RefreshCooldown.h"
#include "ui/game/GameSpriteWindow.h"

class BonusDropdown;

struct EventDescription {
    EventRef::Type type;
    const char* layout;
    Command<int> stats;
    Command<> lootCheck;
    EventSetting bonus = {};
    TextKey help = {};
    // Whether the event's line is shown without its colours.
    bool plainLine = false;
    // Whether the play button is disabled while the standings are on their way.
    bool playAwaitsStats = true;
};

// Lists the player's consumables that refill the currency of an event type.
void showEntryConsumables(int eventType);

class EventWindow : public GameSpriteWindow {
public:
    // Rebuilds the choice of the cost from its setting.
    void updateBonusDropdown();

protected:
    explicit EventWindow(const EventDescription& description, const WindowOptions& options = {});

    // Reads the schedule and sends the first requests.
    void created() override;

    // The play button was pressed.
    virtual void play() {}
    // Called after each reading of the schedule.
    virtual void showEvent() {}
    // Called whenever stats() are blanked or reported. Overrides call it too.
    virtual void showStats();
    // Called when the server has said whether loot waits.
    virtual void checkTutorial() {}
    // Returns whether an event runs and the player can pay for it. If not, an error dialog says why.
    virtual bool allowEnter() const;

    // Returns null while no event runs.
    const Ref<EventRef>& event() const { return _countdown->running(); }
    const EventCharacterData& stats() const { return _stats; }
    int bonusID() const;
    // Whether the play button can be pressed: an event runs, and the server has said that no loot waits.
    bool playable() const { return event() && !_lootCheck->pending() && _lootID < 0; }
    // Writes a value of a standing in full, or "-" if the rank is none.
    std::string standingText(int rank, int value) const;

    const EventDescription description;

private:
    void wireOptionalParts();
    void refresh();
    void updateEvent();
    void updatePlayButton();
    void setStats(const EventCharacterData& stats);
    void doEventStats();
    void onStats(int eventID, const Message& reply);

    void doEventLootCheck();
    void setLootID(int lootID);
    void doEventLootItems();

    void updateConsumablesButton();
    void showRanks();
    void showRewards();
    void showHelp();
    void selectTeam();

    const Ref<EventCountdown> _countdown;
    const Ref<RefreshCooldown> _cooldown;
    const Ref<Inquiry> _standing = make<Inquiry>(), _lootCheck = make<Inquiry>();
    BonusDropdown* _bonus = nullptr;
    EventCharacterData _stats;
    // The ended event whose loot waits, or -1.
    int _lootID = -1;
    bool _claiming = false;

    DisplayObject* const playBtn = findPart<DisplayObject>("playBtn");
    DisplayObject* const lootBtn = findPart<DisplayObject>("lootBtn");
};
