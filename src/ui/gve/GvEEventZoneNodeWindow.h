// One node of an expedition: the guild's progress there, its rewards, and the way into its dungeon.
#pragma once

#include "model/character/Me.h"
#include "model/team/TeammateData.h"
#include "ui/event/Inquiry.h"
#include "ui/game/GameSpriteWindow.h"

class BonusDropdown;
class DifficultyDropdown;
class GvEEventRef;
class GvEZoneNodeRef;
class Message;
class RefreshCooldown;

// The node that was entered last, to which the player returns after the run; -1 for none.
struct RecentGvENode : LoginPart {
    int nodeID = -1;
};

class GvEEventZoneNodeWindow : public GameSpriteWindow {
public:
    GvEEventZoneNodeWindow(const Ref<GvEEventRef>& eventRef, const Ref<GvEZoneNodeRef>& nodeRef);
    ~GvEEventZoneNodeWindow() override;

private:
    void requestNodeData();
    void onNodeData(const Message& reply);
    // `difficulty` is the highest that the server offers.
    void showState(int points, int difficulty);

    // Returns whether the node can be entered now. If not, an error dialog says why.
    bool allowEnter() const;
    void selectTeam();
    void enter(const Teammates& teammates, bool confirmed);

    const Ref<GvEEventRef> _eventRef;
    const Ref<GvEZoneNodeRef> _nodeRef;
    const Ref<RefreshCooldown> _cooldown;
    const Ref<Inquiry> _progress = make<Inquiry>();
    BonusDropdown& _bonus;
    DifficultyDropdown* _difficulty = nullptr;

    DisplayObject& enterBtn = part<DisplayObject>("enterBtn");
};
