/*
 * Ties one owner's wait to the shared loading window by holding the window weakly together with
 * the number of the wait.
 */
#include "ui/dialog/Loading.h"

#include "Main.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/LoadingWindow.h"

void Loading::start(const LoadingOptions& options) {
    if (Main::DISCONNECTED())
        return;
    // The new wait begins before stop() ends the old one. In the reverse order a restart could end
    // the window's last wait and take the cover away for a moment.
    LoadingWindow& window = DialogManager::showLoading(options);
    const int wait = window.begin(options);
    stop();
    _window = &window;
    _wait = wait;
}

void Loading::leaveToScene() {
    // Emptying _window gives the wait up without ending it, so a later stop() or the destructor
    // leaves it alone.
    if (LoadingWindow* window = std::exchange(_window, {}).get())
        window->prolong(_wait);
}

void Loading::stop() {
    if (LoadingWindow* window = std::exchange(_window, {}).get())
        window->end(_wait);
}
