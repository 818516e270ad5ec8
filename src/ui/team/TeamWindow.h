// Lets the player fill the slots of a team. Accepting stores the team in the character's Teams and sends
// Event::SELECT; the window stays open. See TeamOpeners.h for the usual way to show it.
#pragma once

#include "model/team/Teams.h"
#include "ui/game/GameSpriteWindow.h"

class DragSwap;
class TeamTile;

class TeamWindow : public GameSpriteWindow {
public:
    // `type` is a TeamData::Type.
    TeamWindow(int type, const TeamRules& teamRules);
    ~TeamWindow() override;

    const int type;
    const TeamRules teamRules;

    // In the order of the slots, without the empty ones.
    Teammates getTileTeammates() const;

    void setSlot(int slot, const std::optional<TeammateData>& teammate);
    void swapSlots(int first, int second);
    // Opens the list of candidates for an empty slot.
    void chooseTeammate(int slot);

private:
    bool hasGroups() const { return teamRules.size < teamRules.slots; }
    void createTiles();
    // Fills the slots from the first, and empties the rest. Without any teammate the player stands alone.
    void fillSlots(const Teammates& teammates);
    // Empties the slots of teammates who are gone, and shows the stats.
    void updateTiles();
    void accept();
    void complete();
    void checkTutorial();

    std::vector<Ref<TeamTile>> _tiles;
    Ref<DragSwap> _drag;
};
