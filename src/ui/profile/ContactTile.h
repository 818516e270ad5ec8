// The base of every row that stands for another player: a face, a name, a level and when the player was last seen.
// Pressed beside its buttons, it opens the profile.
#pragma once

#include "model/character/CharacterData.h"
#include "ui/game/GameSpriteContainer.h"

class ContactTile : public GameSpriteContainer {
public:
    static constexpr double HEIGHT = 60;

protected:
    // The layout includes profile/ContactFace, or has its parts.
    explicit ContactTile(const std::string& layout, double brightness = 0.2);

    // Shows the face alone, and makes the row open this player's profile.
    void showFace(const CharacterData& player);
    // Also fills nameTxt, loginTxt, onlineIcon and offlineIcon. With `tagged` the guild's initials stand before the
    // name.
    void showContact(const CharacterData& player, bool online, bool tagged);
    virtual void open();

private:
    Sprite& face = part<Sprite>("face");
    Ref<DisplayObject> _figure;
    int _charID = 0;
};
