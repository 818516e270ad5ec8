// The administrators' console: messages to all players, searches for players and guilds, reports, and the choice of the
// server instance.
#pragma once

#include "ui/admin/AdminToolWindow.h"

class AdminWindow : public AdminToolWindow {
public:
    AdminWindow();

private:
    void addSearches();
    void addInstances();
    void doCheckInfo();
    void doMessage(bool instance);
    void showItemReport();
    void showYield(const Ref<ItemRef>& item);

    TextField& messageTxt = part<TextField>("messageTxt");
    TextField& searchNameTxt = part<TextField>("searchNameTxt");
};
