#include "ui/dialog/IdleCheck.h"

#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"

void IdleCheck::created() {
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::IDLE, this, &IdleCheck::onIdle);
}

void IdleCheck::onIdle() {
    if (_spared()) {
        GameDALC::doIdleResponse();
        return;
    }
    Ref<DialogWindow> dialog(_dialog.get());
    if (!dialog) {
        dialog = make<DialogWindow>(DialogWindow::TYPE_OK, DialogManager::getErrorName(),
                                    Language::getString(LanguageLink::SERVER_IDLE_MESSAGE), true,
                                    Language::getString(LanguageLink::UI_YES));
        dialog->answered(DialogEvent::DIALOG_CLOSE, this, [] { GameDALC::doIdleResponse(); });
        dialog->addEventListener(Event::REMOVED_FROM_STAGE, this, &IdleCheck::onDialogRemoved);
        _dialog = dialog;
    }
    DialogManager::showDialog(dialog.get());
    ServerExtension::startIdleDisconnectTimer(VariableBook::serverIdleDisconnectMilliseconds());
}

// A change of scene takes the question away unanswered. Somebody is playing then.
void IdleCheck::onDialogRemoved() {
    _dialog = {};
    ServerExtension::stopIdleDisconnectTimer();
    if (ServerExtension::connected())
        ServerExtension::startIdleTimer(VariableBook::serverIdleMilliseconds());
}
