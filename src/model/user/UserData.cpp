/*
 * Holds one contact's character data and online flag, and tells listeners when either is set. The
 * player's own character counts as online whatever the flag says.
 */
#include "model/user/UserData.h"

#include "model/character/LoggedInPlayer.h"
#include "server/UserConstants.h"

UserData::UserData(const Message& message)
    : charID(message.get(ServerConstants::CHARACTER_ID)),
      _characterData(make<CharacterData>(message)),
      _online(message.get(ServerConstants::USER_ONLINE)) {}

void UserData::setCharacterData(const Ref<CharacterData>& characterData) {
    _characterData = characterData;
    dispatchEvent(Event::CHANGE);
}

bool UserData::online() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return _online || (player && player->id() == charID);
}

// The old flag must be compared before it is overwritten. The event goes out even if the state
// stays the same.
void UserData::setOnline(bool online) {
    // Logging in or out counts as having been online just now.
    if (online != _online)
        _characterData->setLoginMilliseconds(1000);
    _online = online;
    dispatchEvent(Event::CHANGE);
}
