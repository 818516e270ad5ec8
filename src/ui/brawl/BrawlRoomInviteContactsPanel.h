// The friends or the guildmates who are online and not yet in the brawl room, the strongest first.
#pragma once

#include "ui/game/GameSprite.h"

class BrawlRoomInviteWindow;
class CharacterData;

class BrawlRoomInviteContactsPanel : public GameSprite {
public:
    enum Contacts { FRIENDS, GUILDMATES };

    BrawlRoomInviteContactsPanel(BrawlRoomInviteWindow& window, Contacts contacts);

private:
    std::vector<Ref<CharacterData>> candidates() const;
    void update() override;

    BrawlRoomInviteWindow& _window;
    const Contacts _contacts;
    ListView& list;
};
