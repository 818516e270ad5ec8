// Steers the game server: its switches, its thread pool, the uploaded data tables and the shutdown.
#pragma once

#include "model/language/TextKey.h"
#include "runtime/time/Timer.h"
#include "ui/admin/AdminToolWindow.h"
#include "ui/utility/CheckBox.h"

class AdminServerWindow : public AdminToolWindow {
public:
    AdminServerWindow();

private:
    // Whether commands are meant for the connected instance alone.
    bool getInstance() const { return !instanceCheckbox.checked(); }
    void doRefresh();
    void showState(const Message& state);
    // Sends a command, and refreshes after its success.
    void change(const Ref<Request>& command);
    void doThreadPool();
    void doClear();
    // Counts down from `milliseconds`; 0 or less shows that no shutdown is due.
    void setCountdown(double milliseconds);
    void showCountdown();

    // When the server shuts down, on the run clock.
    double _shutdownTime = 0;
    const Ref<Timer> _shutdownTimer = make<Timer>(1000);

    CheckBox& instanceCheckbox = place("scope", make<CheckBox>("admin_global"_text(), true));
    TextField& threadPoolTxt = part<TextField>("threadPoolTxt");
};
