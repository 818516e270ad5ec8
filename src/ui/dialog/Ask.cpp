#include "ui/dialog/Ask.h"

#include <algorithm>

#include "model/character/Character.h"
#include "model/character/Me.h"
#include "server/ServerConstants.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/LoadingWindow.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"

namespace {

// What one request holds while it is out. Several may hold the same screen or loading window; the last one lets go.
class Wait : public Object {
public:
    Wait(Object& owner, const Ask& ask) : _ask(ask), _owner(&owner), _character(loggedIn() ? &me() : nullptr) {
        if (GameScreen* screen = ask.disable ? dynamic_cast<GameScreen*>(&owner) : nullptr) {
            screen->disable();
            _screen = screen;
        }
        if (ask.loading) {
            DialogManager::showLoading(*ask.loading, true, ask.dim);
            _loading = DialogManager::loadingWindow();
        }
        open.push_back(this);
    }
    ~Wait() override { std::erase(open, this); }

    void take(const Message& reply) {
        const bool failed = reply.has(ServerConstants::ERROR_CODE);
        release(failed || !_ask.keepLoading);
        const bool sameCharacter = !_character || (loggedIn() && &me() == _character);
        if (_ask.always && sameCharacter)
            _ask.always(reply);
        if (failed)
            return fail(reply.get(ServerConstants::ERROR_CODE));
        if (_ask.apply && sameCharacter)
            _ask.apply(reply);
        if (const Ref<Object> owner = _owner.owner(); owner && _ask.show)
            _ask.show(reply);
    }

private:
    void release(bool hideLoading) {
        std::erase(open, this);
        if (_screen && !heldByOthers(&Wait::_screen))
            _screen->enable();
        if (hideLoading && _loading && _loading.get() == DialogManager::loadingWindow() &&
            !heldByOthers(&Wait::_loading))
            DialogManager::hideLoading();
    }

    template <class T>
    bool heldByOthers(Weak<T> Wait::*held) const {
        return std::ranges::any_of(open,
                                   [&](const Wait* other) { return (other->*held).get() == (this->*held).get(); });
    }

    void fail(int errorCode) const {
        if (!_ask.failed)
            showErrorCode(errorCode);
        else if (const Ref<Object> owner = _owner.owner())
            _ask.failed(errorCode);
    }

    static inline std::vector<Wait*>& open = *new std::vector<Wait*>;

    const Ask _ask;
    const Tie _owner;
    const Ref<Character> _character;
    Weak<GameScreen> _screen;
    Weak<LoadingWindow> _loading;
};

}  // namespace

void ask(Object& owner, const Ref<Request>& request, const Ask& ask) {
    request->then(&Screen::CONTAINER(), [wait = make<Wait>(owner, ask)](const Message& reply) { wait->take(reply); });
}
