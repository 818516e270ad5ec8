// The friend requests that wait for an answer. It closes when none is left.
#pragma once

#include "ui/friend/RequestListWindow.h"

class FriendRequestWindow : public RequestListWindow {
public:
    FriendRequestWindow();

private:
    void showRequests();
    void answer(int charID, bool accept) override;
    void declineAll() override;
    void saveSort(int sort) override;
};
