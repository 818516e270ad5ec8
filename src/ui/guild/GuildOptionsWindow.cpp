#include "ui/guild/GuildOptionsWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/guild/GuildApplicantsWindow.h"
#include "ui/guild/GuildPermissionsWindow.h"

GuildOptionsWindow::GuildOptionsWindow(const Ref<CharacterGuildData>& guild)
    : GameSpriteWindow("guild/GuildOptionsWindow"),
      _guild(guild) {
    for (const auto change : {CharacterEvent::GUILD_RANK_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE})
        guild->addEventListener(change, this, &GuildOptionsWindow::updateButtons);
    onPress("permissionsBtn",
            [this] { DialogManager::showDialog(make<GuildPermissionsWindow>(_guild), {.parent = this}); });
    onPress("applicationsBtn",
            [this] { DialogManager::showDialog(make<GuildApplicantsWindow>(_guild), {.parent = this}); });
    onPress("leaveBtn", [this] { confirm(this, lang::UI_GUILD_LEAVE_CONFIRM(), [this] { leave(); }); });
    onPress("disbandBtn", [this] { confirm(this, lang::UI_GUILD_DISBAND_CONFIRM(), [this] { disband(); }); });
    listenForClose();
    updateButtons();
}

void GuildOptionsWindow::updateButtons() {
    const bool leader = _guild->rank() <= Guild::RANK_LEADER;
    const std::pair<const char*, bool> buttons[] = {
        {"permissionsBtn", _guild->hasPermission(Guild::PERMISSION_PERMISSIONS)},
        {"applicationsBtn", _guild->hasPermission(Guild::PERMISSION_APPLICATIONS)},
        {"leaveBtn", !leader},
        {"disbandBtn", leader}};
    for (const auto& [name, usable] : buttons)
        Util::setObjectEnabled(&part<DisplayObject>(name), usable);
}

void GuildOptionsWindow::leave() {
    ask(*this, GuildDALC::doLeave(), {.apply = [](const Message&) { me().setGuildData(nullptr); }});
}

// The membership ends with the server's push.
void GuildOptionsWindow::disband() {
    ask(*this, GuildDALC::doDisband());
}
