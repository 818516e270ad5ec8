// A battle of the arena or the guild war, against the team of a player who need not be there. In the arena it changes
// the points of both, and goes into their histories.
#pragma once

#include <deque>

#include "localworld/game/Fight.h"
#include "localworld/game/TimedEvent.h"

namespace world {

// A player's latest battles in the arena, the newest first.
struct ArenaHistory {
    static constexpr const char* NAME = "arena";
    void keep(Archive& archive) { archive("battles", battles)("lastID", lastID); }

    struct Battle {
        void keep(Archive& archive) { archive("eventID", eventID)("entry", entry)("recording", recording); }
        int eventID = 0;
        // As the client gets it.
        Message entry;
        // Empty for older battles.
        Message recording;
    };
    std::deque<Battle> battles;
    int lastID = 0;
};

class Challenge {
public:
    // The players outlive it. `bonusID` is that of the entry which has been paid.
    Challenge(GameServer& server, const TimedEvent& event, Player& attacker, Player& defender, int bonusID = -1);

    Player& defender() const { return *_defender; }
    const TimedEvent& event() const { return _event; }
    // How the attacker's points change. A strong opponent gives more and takes less; the guild war takes none.
    int pointsWin() const;
    int pointsLose() const;

    // Returns the battle of the attacker with these teammates, not yet started.
    Ref<Fight> prepare(const Messages& teammates) const;
    // Plays the battle at once, for an attacker without a client.
    void playOut() const;

private:
    TeamType teamType() const;
    Ref<Fight> makeFight(const std::vector<Fighter>& attackers, Fight::Options options) const;
    std::vector<Fighter> standingTeam(const Player& player) const;
    void settle(bool won, const Message& recording) const;
    void enterInHistory(Player& player, const Player& opponent, int points, const Message& recording) const;

    GameServer* _server;
    TimedEvent _event;
    Player *_attacker, *_defender;
    int _bonusID;
    // The defender's strength by the attacker's, within limits.
    double _odds;
};

}  // namespace world
