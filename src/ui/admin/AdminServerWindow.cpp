/*
 * Shows the state of the game server and sends the commands that change it. Entering the stage or
 * pressing refresh asks for the state, and showState spreads the reply over the buttons, the
 * counts, the thread pool field and the countdown. The switches, the pool size and the shutdown go
 * through change, which asks for the state again after a success, so the window shows what the
 * server reports and not what was pressed. The countdown is kept as a moment on the run clock, and
 * the timer only redraws it.
 */
#include "ui/admin/AdminServerWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/TextKey.h"
#include "model/utility/Strings.h"
#include "model/utility/Times.h"
#include "runtime/time/RunClock.h"
#include "ui/admin/AdminUploadWindow.h"
#include "ui/dialog/Dialogs.h"

namespace {

struct ServerSwitch {
    const char *disableBtn, *enableBtn;
    wire::BoolKey disabled;
    Ref<Request> (*command)(bool disabled, bool instance);
};
// Each row ties two buttons to the flag that reports the switch and the command that sets it, so
// the constructor and showState handle another row without new code.
constexpr ServerSwitch SERVER_SWITCHES[] = {
    {"disableStatisticsBtn", "enableStatisticsBtn", wire::STATISTICS_DISABLED, AdminDALC::doDisableStatistics},
    {"disableBattlesBtn", "enableBattlesBtn", wire::BATTLE_DISABLED, AdminDALC::doDisableBattles},
    {"disableDungeonsBtn", "enableDungeonsBtn", wire::DUNGEON_DISABLED, AdminDALC::doDisableDungeons},
};

}  // namespace

AdminServerWindow::AdminServerWindow() : AdminToolWindow("admin/AdminServerWindow") {
    showText("nameTxt", "admin_tools"_text());
    showText("shutdownTxt", "admin_shutdown"_text());
    for (const ServerSwitch& each : SERVER_SWITCHES) {
        // The scope is read at the press, so the checkbox counts as it stands then.
        onPress(each.disableBtn, [=, this] { change(each.command(true, getInstance())); });
        onPress(each.enableBtn, [=, this] { change(each.command(false, getInstance())); });
    }
    threadPoolTxt.setAllowed(Util::NUMBER_RESTRICTIONS);
    onEnter(threadPoolTxt, [this] { doThreadPool(); });
    onPress("threadPoolBtn", &AdminServerWindow::doThreadPool);
    onPress("uploadBtn", [] { DialogManager::showDialog(make<AdminUploadWindow>()); });
    onPress("clearBtn", &AdminServerWindow::doClear);
    onPress("shutdownStartBtn", [this] { change(AdminDALC::doShutdown(true, getInstance())); });
    onPress("shutdownCancelBtn", [this] { change(AdminDALC::doShutdown(false, getInstance())); });
    onPress("refreshBtn", &AdminServerWindow::doRefresh);
    setButton("checkInfoBtn", "i", [] { AdminDALC::doCheckInfo(); });
    _shutdownTimer->addEventListener(Timer::TIMER, this, &AdminServerWindow::showCountdown);
    addEventListener(Event::ADDED_TO_STAGE, this, &AdminServerWindow::doRefresh);
}

void AdminServerWindow::doRefresh() {
    // Drops the old countdown before asking, so a failed request leaves a dash and not a time that
    // may no longer hold.
    setCountdown(0);
    send(AdminDALC::doInfoServer(), [this](const Message& state) { showState(state); });
}

void AdminServerWindow::showState(const Message& state) {
    for (const ServerSwitch& each : SERVER_SWITCHES) {
        // Of each pair only the button that would change something is shown: a disabled switch
        // offers to be enabled.
        showPart(each.disableBtn, !state.get(each.disabled));
        showPart(each.enableBtn, state.get(each.disabled));
    }
    showText("battlesTxt", std::to_string(state.get(wire::SERVER_BATTLES)));
    showText("dungeonsTxt", std::to_string(state.get(wire::SERVER_DUNGEONS)));
    threadPoolTxt.setText(std::to_string(state.get(wire::SERVER_THREAD_POOL)));
    setCountdown(double(state.get(wire::SERVER_SHUTDOWN)));
}

void AdminServerWindow::change(const Ref<Request>& command) {
    send(command, [this](const Message&) { doRefresh(); });
}

void AdminServerWindow::doThreadPool() {
    // Zero, a negative number or text that is no number ends here without a request.
    if (const int size = readWholeNumber(threadPoolTxt); size > 0)
        change(AdminDALC::doUpdateThreadPool(size));
}

void AdminServerWindow::doClear() {
    confirm(this, "admin_clear"_text(), "admin_clear_confirm"_text(), [this] { send(AdminDALC::doClearXMLs()); });
}

void AdminServerWindow::setCountdown(double milliseconds) {
    _shutdownTime = double(RunClock::now()) + milliseconds;
    _shutdownTimer->reset();
    // Started even for 0, because showCountdown below stops the timer again when no time is left.
    _shutdownTimer->start();
    showCountdown();
}

// Reads the clock, so that late ticks do not make the countdown fall behind.
void AdminServerWindow::showCountdown() {
    const double left = _shutdownTime - double(RunClock::now());
    const bool counting = left > 0;
    // Whole seconds, rounded down: 90500 ms left count as 90, and the last 999 ms as 0 while the
    // cancel button still shows.
    showText("shutdownCountTxt", counting ? Util::timeFormat(std::int64_t(left / 1000)) : "-");
    showPart("shutdownStartBtn", !counting);
    showPart("shutdownCancelBtn", counting);
    if (!counting)
        _shutdownTimer->stop();
}
