/*
 * Counts down in a window of its own and tells the caller whether the countdown was completed. The
 * last tick, the close button and the back action all just remove the window, and its removal from
 * the stage is the one place from which `done` is called.
 */
#include "ui/platform/LocalAdvertWindow.h"

#include "model/language/TextKey.h"
#include "ui/dialog/DialogManager.h"

LocalAdvertWindow::LocalAdvertWindow()
    : GameSpriteWindow("platform/LocalAdvertWindow", {.scroll = false, .backgroundAlpha = 1}) {
    onPress("closeBtn", [this] { remove(); });
    listenForBack([this] { remove(); });
    _timer->on(Timer::TIMER, this, [this] { update(); });
    _timer->on(Timer::TIMER_COMPLETE, this, [this] { remove(); });
    _timer->start();
    // The first tick comes a second later, so the full count of 5 is written here; after one tick
    // the text gets 5 - 1 = 4.
    update();
}

void LocalAdvertWindow::update() {
    showText("timeTxt", "local_advert_countdown"_text({SECONDS - _timer->currentCount()}));
}

// The window is also taken away when the connection ends, which counts as closing it.
void showLocalAdvert(Object* owner, std::function<void(bool finished)> done) {
    const auto window = make<LocalAdvertWindow>();
    window->on(Event::REMOVED_FROM_STAGE, owner, [owner, done, &advert = *window] {
        // `finished` is worked out now, while the window still exists, and only the call of `done`
        // is put off until the removal is over.
        Timers::after(0, owner, [done, finished = advert.finished()] { done(finished); });
    });
    DialogManager::showDialog(window, {.force = true, .layer = GameContainer::LAYER_ERROR});
}
