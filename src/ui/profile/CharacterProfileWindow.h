// A player's public profile, with everything one can do to that player. Its buttons follow the relation between the two
// while it is open. showPlayer() opens it.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class CharacterData;
class Message;

class CharacterProfileWindow : public GameSpriteWindow {
public:
    explicit CharacterProfileWindow(const Ref<CharacterData>& characterData, bool online = false);
    ~CharacterProfileWindow() override;

    // Shows the player as offline until the server says otherwise.
    void doGetOnline();

private:
    void listenToButtons();
    void onGetOnline(const Message& reply);
    void updateButtons();
    void updateGuildButtons();
    void ignore();
    void unignore();
    void showAbilities();

    const Ref<CharacterData> _characterData;
    bool _online;
};
