#include "ui/brawl/BrawlRoomInviteWindow.h"

#include "dalcs/BrawlDALC.h"
#include "ui/brawl/BrawlRoomInviteContactsPanel.h"
#include "ui/brawl/BrawlRoomInviteOtherPanel.h"
#include "ui/dialog/Ask.h"
#include "ui/utility/Tabs.h"

BrawlRoomInviteWindow::BrawlRoomInviteWindow(const Ref<BrawlRoom>& room)
    : GameSpriteWindow("brawl/BrawlRoomInviteWindow"),
      room(room) {
    using Contacts = BrawlRoomInviteContactsPanel;
    Tabs& tabs = placeTabs({{"friendsBtn", [this] { return make<Contacts>(*this, Contacts::FRIENDS); }},
                            {"guildBtn", [this] { return make<Contacts>(*this, Contacts::GUILDMATES); }},
                            {"otherBtn", [this] { return make<BrawlRoomInviteOtherPanel>(*this); }}});
    tabs.select(0);
    listenForClose();
}

void BrawlRoomInviteWindow::doInvite(int charID, const std::string& name) {
    ask(*this, BrawlDALC::doInvite(charID, name));
}
