// What the windows of rankings share: a drop-down that chooses a ranking, and its rows, which the server sends.
#pragma once

#include "dalcs/Request.h"
#include "model/leaderboard/LeaderboardData.h"
#include "ui/game/GameSpriteWindow.h"

class BaseRef;
class Dropdown;
class EventRef;

class RankingWindow : public GameSpriteWindow {
protected:
    // `choices` are the table rows that the drop-down offers under `title`. The one of `firstID` is chosen, or else the
    // first.
    RankingWindow(const std::string& layout, const std::string& title, std::vector<Ref<BaseRef>> choices, int firstID);
    ~RankingWindow() override;

    // Null if there is nothing to choose from.
    BaseRef* choice() const;
    bool isChosen(int id) const;

    // Called at first and after each change of the choice, with the list emptied.
    virtual void showChoice() = 0;
    // Asks for the chosen ranking. `answered` gets a good reply even if the choice has changed since.
    void load(const Ref<Request>& request, Request::Answered answered);
    // The values of an event's ranking are shown in its unit.
    void showRows(const LeaderboardDatas& rows, const EventRef* event = nullptr);

    void created() override;

private:
    void onChoice();
    void setLoading(bool loading);

    const std::vector<Ref<BaseRef>> _choices;
    Dropdown& dropdown;
    ListView& list;
    Clip& loadingIcon = part<Clip>("loadingIcon");
};
