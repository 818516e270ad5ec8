/*
 * Holds the character of the login in two places: LoggedInPlayer's current pointer, which a logout
 * clears, and a weak reference here, which outlives the logout but not the character.
 */
#include "model/character/Me.h"

#include <stdexcept>

#include "model/character/Character.h"

namespace {

Weak<Character> last;

}  // namespace

bool loggedIn() {
    // Both must agree, since the weak reference stays set after a logout.
    return last && LoggedInPlayer::current() == last.get();
}

Character& me() {
    if (!last)
        throw std::logic_error("me() was called before the login");
    return *last;
}

void setMe(Character* character) {
    LoggedInPlayer::setCurrent(character);
    if (character)
        last = character;
}

LoginPart& findLoginPart(const std::type_info& type, Ref<LoginPart> (*create)(const Message& record)) {
    return me().findPart(type, create);
}
