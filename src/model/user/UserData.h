// A friend or a guild member, with the online state.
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
    // Always true for the player's own character.
    bool online() const;
    void setOnline(bool online);
    std::string getLoginText() const { return _characterData->getLoginText(online()); }

private:
    Ref<CharacterData> _characterData;
    bool _online;
};
