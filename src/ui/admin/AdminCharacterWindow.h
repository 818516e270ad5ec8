// A player's record, views of all that the account holds, and what administrators can do to it.
#pragma once

#include "ui/admin/AdminRecordWindow.h"

class AdminCharacterWindow : public AdminRecordWindow {
public:
    explicit AdminCharacterWindow(const AdminCharacterData& player);

    void update() override;
    void doRefresh() override;

private:
    void addViews();
    void confirmBan(bool ban);
    void showInventory();
    void showPayments();
    void showOfferwalls();

    AdminCharacterData _player;
};
