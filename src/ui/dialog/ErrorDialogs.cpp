// What the player is told when something fails.

#include "Main.h"
#include "model/language/ErrorMessage.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"

std::string DialogManager::getErrorName() {
    return Language::getString(LanguageLink::ERROR_NAME);
}

void DialogManager::showError(const std::string& error, bool close) {
    showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, getErrorName(), error, close),
               {.layer = GameContainer::LAYER_ERROR});
}

// The checks run from special to general: a version code leads to showUpdate(), a code that names
// a missing currency to offerCurrency(), and what is left to a plain error. ErrorCode::NONE shows
// nothing, as long as getMissingCurrency() gives 0 for it.
void DialogManager::showErrorCode(int errorCode) {
    if (errorCode == ErrorCode::MOBILE_VERSION || errorCode == ErrorCode::WEB_VERSION)
        showUpdate(errorCode);
    else if (const int currency = ErrorCode::getMissingCurrency(errorCode))
        offerCurrency(currency, ErrorCode::getErrorMessage(errorCode));
    else if (errorCode != ErrorCode::NONE)
        showError(ErrorCode::getErrorMessage(errorCode));
}

// Opens on the default layer of showDialog(), not on the error layer that showError() uses. Only
// the yes answer gets a handler here.
void DialogManager::offerCurrency(int currencyID, const std::string& text) {
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, getErrorName(), text);
    // The currency is captured by value because the answer comes long after this method has
    // returned.
    dialog->answered(DialogEvent::DIALOG_YES, &Main::CLASS(), [=] { showCurrencyServices(currencyID); });
    showDialog(dialog);
}

// This version can't go on: its button leads to the store or to the page's newest version, and the dialog stays.
void DialogManager::showUpdate(int errorCode) {
    const char* button = errorCode == ErrorCode::WEB_VERSION ? LanguageLink::UI_RELOAD : LanguageLink::UI_CONFIRM;
    // The `false` is the same closing flag that showError() passes on; with it the dialog outlives
    // the press of its button.
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_OK, Language::getString(LanguageLink::UI_UPDATE),
                                     ErrorCode::getErrorMessage(errorCode), false, Language::getString(button));
    // For a mobile version the store is requested before Main::close(); for a web version
    // Main::close() is the whole answer.
    dialog->answered(DialogEvent::DIALOG_CLOSE, &Main::CLASS(), [errorCode] {
        if (errorCode == ErrorCode::MOBILE_VERSION)
            showPlatform();
        Main::close();
    });
    showDialog(dialog);
}
