// The opponents that an entry into the arena or the guild war has paid for. The player fights one of them, or flees and
// loses the entry; there is no other way out.
#pragma once

#include "model/event/EventRef.h"
#include "model/event/EventTargetData.h"
#include "model/team/TeammateData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/FilteredList.h"

class EventTargetTile;
class Request;

class EventTargetWindow : public GameSpriteWindow {
public:
    // The event is of the arena or of the guild war. Targets without a profile are left out.
    EventTargetWindow(const Ref<EventRef>& event, std::vector<EventTargetData> targets);

    // The profile of a listed opponent of the arena; null for anybody else.
    Ref<CharacterData> getCharacterData(int charID) const;

private:
    struct Contest;
    static const Contest& contestOf(const EventRef& event);

    Ref<GameSpriteContainer> makeTile(const EventTargetData& target);
    bool strongestFirst() const;
    void sort();
    void reverseOrder();
    void challenge(const Ref<EventTargetTile>& tile);
    void flee();

    const Ref<EventRef> _event;
    const Contest& _contest;
    FilteredList<EventTargetData> _targets;
    bool _fleeRefused = false;
};

// Sends an entry request and shows its opponents in place of `parent`. `failed` runs in place of the error dialog.
void askForTargets(GameScreen& parent, const Ref<EventRef>& event, const Ref<Request>& entry,
                   std::function<void(int errorCode)> failed = {});
