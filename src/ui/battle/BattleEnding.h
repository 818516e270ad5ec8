// The end of a battle: it gives the character what was won, opens the end view, and reports the play to the analytics.
// The battle sends Event::COMPLETE once, when the last of its end views has been closed.
#pragma once

#include <string>

#include "model/item/ItemData.h"

class Battle;
class DialogWindow;
class GameScreen;
struct PlayReport;

// What a fight has added to the character.
struct BattleGains {
    std::int64_t exp = 0, gold = 0;
    ItemDatas items = {};
};

class BattleEnding : public Object {
public:
    explicit BattleEnding(Battle& battle);

    // Whether the fight is over, and whether the local player has been shown how.
    bool completed() const { return _completed; }
    bool resultsShown() const { return _resultsShown; }

    // Asks whether to give up. The question ends with the fight.
    void confirmQuit();
    // Gives the character what the end record of this player brings, and reports the end.
    void settle(const Message& record);

    void doActionComplete(const Message& record);
    void doActionVictory(const Message& record);
    void doActionDefeat(const Message& record);
    void doActionResults(const Message& record);
    // Stops the playback, and ends the battle with a dialog.
    void doReplayComplete();

    // Each reports at most once, and never a replay.
    void reportStart();
    void reportEnd(const std::string& endType, int gold = 0);

private:
    bool concernsMe(const Message& record);
    void complete();
    void applyGains(const Message& record, bool updateCommonFields);
    void showView(const Ref<GameScreen>& view);
    void showDialog(const Ref<DialogWindow>& dialog);
    void onViewClosed(const GameScreen& view);
    PlayReport play() const;
    int highestStats(bool ownSide) const;

    Battle& _battle;
    const std::string _playID;
    BattleGains _gains;
    Weak<DialogWindow> _question;
    std::vector<const GameScreen*> _openViews;
    bool _completed = false, _resultsShown = false, _closed = false, _startReported = false, _endReported = false;
};
