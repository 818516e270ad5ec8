// Somebody whom the player knows, as a friend or from the guild, and whether that one is online.
#pragma once

#include "model/character/CharacterData.h"
#include "runtime/base/EventDispatcher.h"

// Sends Event::CHANGE.
class UserData : public EventDispatcher {
public:
    explicit UserData(const Message& message);

    const int charID;

    const Ref<CharacterData>& characterData() const { return _characterData; }
    void setCharacterData(const Ref<CharacterData>& characterData);
    // The player itself always is.
    bool online() const;
    void setOnline(bool online);
    std::string getLoginText() const { return _characterData->getLoginText(online()); }

private:
    Ref<CharacterData> _characterData;
    bool _online;
};
