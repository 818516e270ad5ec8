// The base of the windows that list friend requests and a guild's applicants, in an order that the player chooses.
#pragma once

#include <set>

#include "model/user/ContactOrder.h"
#include "ui/game/GameSpriteWindow.h"

class Dropdown;

class RequestListWindow : public GameSpriteWindow {
protected:
    // The layout includes friend/RequestList. A `sort` that is no Requester::Sort gives the first order.
    RequestListWindow(const std::string& layout, int sort);

    // Shows them from the top.
    void setRequesters(std::vector<Requester> requesters);
    // Greys the buttons of a row until the next setRequesters().
    void markAnswered(int charID);

    virtual void answer(int charID, bool accept) = 0;
    virtual void declineAll() = 0;
    virtual void saveSort(int sort) = 0;

    ListView& list;

private:
    void showRows();

    Dropdown& sortDropdown;
    std::vector<Requester> _requesters;
    std::set<int> _answered;
};
