// Asks which character a platform's account is to keep: the one that plays now, or the one it is linked to already.
#pragma once

#include "model/character/CharacterData.h"
#include "ui/game/GameSpriteWindow.h"

class CharacterPlatformLinkWindow : public GameSpriteWindow {
public:
    CharacterPlatformLinkWindow(const Ref<CharacterData>& linked, int platform);

private:
    void choose(const CharacterData& selected, const CharacterData& other);
    void send(int charID) const;
    void confirmCancel();

    const Ref<CharacterData> _current, _linked;
    const int _platform;
};

// One of the two characters. Its button sends Event::SELECT.
class CharacterPlatformLinkTile : public GameSprite {
public:
    explicit CharacterPlatformLinkTile(const CharacterData& character);
};
