#include "ui/dialog/Ask.h"

#include <algorithm>

#include "extensions/Timeout.h"
#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/language/LanguageLink.h"
#include "server/ErrorCode.h"
#include "server/ServerConstants.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"

namespace {

// What one request holds while it is out. Several may hold the same screen; the last one enables it.
class Wait : public Object {
public:
    Wait(Object& owner, const Ask& ask) : _ask(ask), _owner(&owner), _character(loggedIn() ? &me() : nullptr) {
        if (GameScreen* screen = ask.disable ? dynamic_cast<GameScreen*>(&owner) : nullptr) {
            screen->disable();
            _screen = screen;
        }
        if (ask.loading)
            _loading.start({.text = *ask.loading, .dim = ask.dim});
        else if (ask.failed)
            _limit.start([this] { giveUp(); });
        open.push_back(this);
        // The loading window ends with the scene. A room that stays below the next one must be usable again.
        DialogManager::DISPATCHER().on(Event::CLOSE, this, [this] {
            releaseScreen();
            if (_owner.owner() == _character)
                _owner = {};
        });
    }
    // A request that is given up must not leave its screen disabled.
    ~Wait() override { releaseScreen(); }

    void take(const Message& reply) {
        const bool failed = reply.has(ServerConstants::ERROR_CODE);
        if (!failed && _ask.keepLoading)
            _loading.leaveToScene();
        _loading.stop();
        _limit.stop();
        releaseScreen();
        if (!inSameLogin())
            return;
        if (_ask.always)
            _ask.always(reply);
        if (failed)
            return fail(reply.get(ServerConstants::ERROR_CODE));
        if (_ask.apply)
            _ask.apply(reply);
        if (const Ref<Object> owner = _owner.owner(); owner && _ask.show)
            _ask.show(reply);
    }

private:
    bool inSameLogin() const { return !_character || (loggedIn() && &me() == _character); }

    void giveUp() {
        releaseScreen();
        if (inSameLogin())
            fail(ErrorCode::NO_ANSWER);
        _owner = {};
    }

    void releaseScreen() {
        std::erase(open, this);
        const Ref<GameScreen> screen = std::exchange(_screen, {}).get();
        if (screen && std::ranges::none_of(open, [&](const Wait* other) { return other->_screen.get() == screen; }))
            screen->enable();
    }

    void fail(int errorCode) const {
        if (!_ask.failed)
            showErrorCode(errorCode);
        else if (const Ref<Object> owner = _owner.owner())
            _ask.failed(errorCode);
    }

    static inline std::vector<Wait*>& open = *new std::vector<Wait*>;

    const Ask _ask;
    Tie _owner;
    const Ref<Character> _character;
    Weak<GameScreen> _screen;
    Loading _loading;
    // Of a wait that nothing covers. An answer that comes later changes only the character.
    Timeout _limit;
};

}  // namespace

void ask(Object& owner, const Ref<Request>& request, const Ask& ask) {
    // What only concerns the owner is no longer awaited once the owner is gone.
    const bool ownersOnly = !ask.loading && !ask.always && !ask.apply;
    request->then(ownersOnly ? &owner : &Screen::CONTAINER(),
                  [wait = make<Wait>(owner, ask)](const Message& reply) { wait->take(reply); });
}
