// A guild's record and its members, with the ways to change its name and its initials.
#pragma once

#include "ui/admin/AdminRecordWindow.h"

class AdminGuildWindow : public AdminRecordWindow {
public:
    explicit AdminGuildWindow(const AdminGuildData& guild);

    void update() override { showRecord(_guild.name, getGuildPage(_guild)); }
    void doRefresh() override;

private:
    AdminGuildData _guild;
};
