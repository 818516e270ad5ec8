#include "ui/guild/GuildWindow.h"

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/utility/Markup.h"
#include "ui/guild/GuildEventsPanel.h"
#include "ui/guild/GuildMainPanel.h"
#include "ui/guild/GuildMembersPanel.h"
#include "ui/guild/GuildShopPanel.h"
#include "ui/utility/Tabs.h"

GuildWindow::GuildWindow(int tab, bool scroll) : GameSpriteWindow("guild/GuildWindow", {.scroll = scroll}) {
    const Ref<CharacterGuildData> guild = me().guildData();
    showText("nameTxt", Util::verbatim(guild->info.name));
    Tabs& tabs = placeTabs({{"mainBtn", [guild] { return make<GuildMainPanel>(guild); }},
                            {"membersBtn", [guild] { return make<GuildMembersPanel>(guild); }},
                            {"shopBtn", [] { return make<GuildShopPanel>(); }},
                            {"eventsBtn", [] { return make<GuildEventsPanel>(); }}});
    tabs.select(TAB_MAIN);
    tabs.select(tab);
    listenForClose();
}
