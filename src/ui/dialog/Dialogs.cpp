/*
 * Builds the common dialogs from DialogWindow and chooses their layer: questions go to the layer
 * of the window that asks, errors to LAYER_ERROR. showErrorCode() sorts the codes between
 * showUpdate(), offerCurrency() and a plain showError(). Nothing here blocks; an answer arrives
 * later through the callbacks.
 */
#include "ui/dialog/Dialogs.h"

#include "Main.h"
#include "extensions/ServerExtension.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/ErrorMessage.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/payment/Deliveries.h"
#include "ui/platform/PlatformOpeners.h"
#include "ui/service/ServiceOpeners.h"

namespace {

// While bought credits are still awaited, the player is told so and is not offered more.
// loggedIn() stands before mine<Deliveries>() so that the latter is not evaluated without a login.
void offerCurrency(int currencyID, const std::string& text) {
    if (currencyID == CurrencyRef::CURRENCY_CREDITS && loggedIn() && mine<Deliveries>().awaitsCredits())
        return showError("ui_payment_awaited"_text());
    confirm(nullptr, lang::ERROR_NAME(), text, [=] { showCurrencyServices(currencyID); });
}

// This version can't go on: its button leads to the store or starts a web game again, and the dialog stays.
void showUpdate(int errorCode) {
    const TextKey button = errorCode == ErrorCode::WEB_VERSION ? lang::UI_RELOAD : lang::UI_CONFIRM;
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_UPDATE(), ErrorCode::getErrorMessage(errorCode),
                                     false, button());
    dialog->on(DialogEvent::DIALOG_CLOSE, dialog.get(), [errorCode] {
        // For MOBILE_VERSION both steps run: showPlatform() first, then Main::close() through the
        // else below. Only WEB_VERSION in a web game disconnects and logs in again; elsewhere that
        // code closes the program too.
        if (errorCode == ErrorCode::MOBILE_VERSION)
            showPlatform();
        if (errorCode == ErrorCode::WEB_VERSION && AppInfo::isWeb())
            ServerExtension::disconnect({.relog = true});
        else
            Main::close();
    });
    DialogManager::showDialog(dialog);
}

}  // namespace

DialogWindow* confirm(Object* owner, const std::string& text, std::function<void()> onYes, std::function<void()> onNo) {
    return confirm(owner, lang::UI_CONFIRM(), text, std::move(onYes), std::move(onNo));
}

DialogWindow* confirm(Object* owner, const std::string& title, const std::string& text, std::function<void()> onYes,
                      std::function<void()> onNo) {
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, title, text);
    dialog->endWith(owner);
    // Without an owner the dialog itself becomes the listener, so on() is not handed null.
    Object* answered = owner ? owner : dialog.get();
    dialog->on(DialogEvent::DIALOG_YES, answered, std::move(onYes));
    // An empty std::function throws when it is called, so a missing onNo is not registered at all.
    // The dialog still closes on a no.
    if (onNo)
        dialog->on(DialogEvent::DIALOG_NO, answered, std::move(onNo));
    // An owner that is null or not a display object casts to null, which gives LAYER_DIALOG.
    return DialogManager::showDialog(dialog,
                                     {.layer = DialogManager::getDialogLayer(dynamic_cast<DisplayObject*>(owner))});
}

// Unlike confirm(), this does not call endWith(), so the question stays up when its owner leaves
// the stage.
void confirmServerChange(Object* owner, const std::string& purpose, std::function<void()> onYes) {
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, lang::ERROR_NAME(), lang::UI_SERVER_CONFIRM({purpose}));
    dialog->on(DialogEvent::DIALOG_YES, owner, std::move(onYes));
    DialogManager::showDialog(dialog, {.layer = GameContainer::LAYER_ERROR});
}

// The layer is looked up before the new dialog is pushed, so it is that of the dialog now in
// front, or LAYER_DIALOG if none is open.
void showSuccess(const std::string& text) {
    DialogManager::showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_SUCCESS(), text),
                              {.layer = DialogManager::getDialogLayer(DialogManager::getLastDialog())});
}

DialogWindow* inform(const std::string& title, const std::string& text) {
    return DialogManager::showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, title, text));
}

void showError(const std::string& text, bool closeable) {
    DialogManager::showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, lang::ERROR_NAME(), text, closeable),
                              {.layer = GameContainer::LAYER_ERROR});
}

void showErrorCode(int errorCode) {
    // Several questions may go unanswered at once, and one notice is enough for them.
    if (errorCode == ErrorCode::NO_ANSWER && DialogManager::getDialogLayerCount(GameContainer::LAYER_ERROR) > 0)
        return;
    // The version codes are taken out first, because their dialog must stay. A currency of 0 means
    // that none is missing, and ErrorCode::NONE falls through without a dialog.
    if (errorCode == ErrorCode::MOBILE_VERSION || errorCode == ErrorCode::WEB_VERSION)
        showUpdate(errorCode);
    else if (const int currency = ErrorCode::getMissingCurrency(errorCode))
        offerCurrency(currency, ErrorCode::getErrorMessage(errorCode));
    else if (errorCode != ErrorCode::NONE)
        showError(ErrorCode::getErrorMessage(errorCode));
}
