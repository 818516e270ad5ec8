#include "ui/brawl/BrawlRoomInviteContactsPanel.h"

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/language/LanguageLink.h"
#include "ui/brawl/BrawlRoomInviteWindow.h"
#include "ui/profile/CharacterSelectTile.h"
#include "ui/utility/ListView.h"

BrawlRoomInviteContactsPanel::BrawlRoomInviteContactsPanel(BrawlRoomInviteWindow& window, Contacts contacts)
    : GameSprite("brawl/BrawlRoomInviteContactsPanel"),
      _window(window),
      _contacts(contacts),
      list(placeList({.rowHeight = ContactTile::HEIGHT, .empty = "ui_no_players_online"_text()})) {
    me().addEventListener(contacts == FRIENDS ? CharacterEvent::FRIEND_CHANGE : CharacterEvent::GUILD_MEMBER_CHANGE,
                          this, &BrawlRoomInviteContactsPanel::update);
    window.room->addEventListener(Event::CHANGE, this, &BrawlRoomInviteContactsPanel::update);
    update();
}

std::vector<Ref<CharacterData>> BrawlRoomInviteContactsPanel::candidates() const {
    std::vector<Ref<CharacterData>> players;
    const auto collect = [&](const auto& contacts) {
        for (const auto& contact : contacts)
            if (contact->online() && !_window.room->getPlayer(contact->charID))
                players.push_back(contact->characterData());
    };
    if (_contacts == FRIENDS)
        collect(me().friends.all());
    else if (me().guildData())
        collect(me().guildData()->members());
    std::ranges::stable_sort(players, std::greater(), [](const Ref<CharacterData>& player) {
        return std::pair(player->getTotalStats().total(), player->level);
    });
    return players;
}

void BrawlRoomInviteContactsPanel::update() {
    const std::vector<Ref<CharacterData>> players = candidates();
    list.scrollBar().setVisible(!players.empty());
    list.setRows(players, [this, ranges = StatRanges(players)](const Ref<CharacterData>& player) {
        const auto tile = make<CharacterSelectTile>(player, true, lang::UI_INVITE());
        tile->updateStats(ranges);
        tile->on(Event::SELECT, this, [this, player] { _window.doInvite(player->charID, player->name); });
        return tile;
    });
}
