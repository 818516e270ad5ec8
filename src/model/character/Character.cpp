#include "model/character/Character.h"

#include "server/ServerConstants.h"

Ref<Character> Character::fromMessage(const Message& message) {
    auto character = make<Character>(message.get(ServerConstants::CHARACTER_ID));
    character->_name = message.get(ServerConstants::CHARACTER_NAME);
    character->_level = message.get(ServerConstants::CHARACTER_LEVEL, 1);
    character->_admin = message.get(ServerConstants::CHARACTER_ADMIN);
    return character;
}
