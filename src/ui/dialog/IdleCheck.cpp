/*
 * Turns the server's idle event into either an immediate answer or a question with a countdown.
 * onIdle() answers by itself if the player is spared; otherwise it shows a dialog and starts the
 * disconnect timer. Pressing the button sends the answer, and the dialog's removal, answered or
 * not, stops the countdown and starts the wait for the next idle event.
 */
#include "ui/dialog/IdleCheck.h"

#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"

void IdleCheck::created() {
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::IDLE, this, &IdleCheck::onIdle);
}

void IdleCheck::onIdle() {
    if (_spared()) {
        GameDALC::doIdleResponse();
        return;
    }
    // A repeated idle event neither opens a second question nor restarts the countdown of the
    // first.
    if (_dialog)
        return;
    const auto dialog = make<DialogWindow>(DialogWindow::TYPE_OK, lang::ERROR_NAME(), lang::SERVER_IDLE_MESSAGE(), true,
                                           lang::UI_YES());
    dialog->on(DialogEvent::DIALOG_CLOSE, this, [] {
        GameDALC::doIdleResponse();
        ServerExtension::stopIdleDisconnectTimer();
    });
    dialog->addEventListener(Event::REMOVED_FROM_STAGE, this, &IdleCheck::onDialogRemoved);
    _dialog = dialog.get();
    DialogManager::showDialog(dialog, {.layer = GameContainer::LAYER_ERROR});
    ServerExtension::startIdleDisconnectTimer(VariableBook::serverIdleDisconnectMilliseconds());
}

// A change of scene closes the question unanswered, which also shows that the player is active.
void IdleCheck::onDialogRemoved() {
    _dialog = {};
    ServerExtension::stopIdleDisconnectTimer();
    // After a lost connection there is nothing to watch, so no new idle timer starts.
    if (ServerExtension::connected())
        ServerExtension::startIdleTimer(VariableBook::serverIdleMilliseconds());
}
