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
    const auto data = make<GuildData>();
    showText("nameTxt", Util::verbatim(guild->info.name));
    Tabs& tabs = placeTabs({{"mainBtn", [=] { return make<GuildMainPanel>(guild, data); }},
                            {"membersBtn", [guild] { return make<GuildMembersPanel>(guild); }},
                            {"shopBtn", [data] { return make<GuildShopPanel>(data); }},
                            {"eventsBtn", [] { return make<GuildEventsPanel>(); }}});
    tabs.select(TAB_MAIN);
    tabs.select(tab);
    listenForClose();
}
