#include "ui/dialog/Ask.h"

#include "Main.h"
#include "server/ServerConstants.h"
#include "ui/dialog/DialogManager.h"

namespace {

void take(const Message& answer, const Ask& ask, GameScreen* asker) {
    if (asker)
        asker->enable();
    if (ask.loading)
        DialogManager::hideLoading();
    int error = answer.get(ServerConstants::ERROR_CODE);
    bool shown = asker || !ask.asker;
    if (!answer.has(ServerConstants::ERROR_CODE)) {
        if (ask.apply)
            ask.apply(answer);
        if (ask.show && shown)
            ask.show(answer);
    } else if (!ask.failed) {
        DialogManager::showErrorCode(error);
    } else if (shown) {
        ask.failed(error);
    }
}

}  // namespace

void ask(const Ref<Request>& request, const Ask& ask) {
    if (ask.asker)
        ask.asker->disable();
    if (ask.loading)
        DialogManager::showLoading(*ask.loading, true, ask.dim);
    request->then(&Main::CLASS(), [ask, asker = Weak<GameScreen>(ask.asker)](const Message& answer) {
        take(answer, ask, asker.get());
    });
}
