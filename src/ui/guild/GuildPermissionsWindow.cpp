#include "ui/guild/GuildPermissionsWindow.h"

#include "dalcs/GuildDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/utility/CheckBox.h"

namespace {

std::vector<DropdownObject> getEditableRanks() {
    std::vector<DropdownObject> ranks;
    for (int rank = Guild::RANK_OFFICER; rank < Guild::RANKS; ++rank)
        ranks.push_back({Guild::getRankColoredName(rank)});
    return ranks;
}

}  // namespace

GuildPermissionsWindow::GuildPermissionsWindow(const Ref<CharacterGuildData>& guild)
    : GameSpriteWindow("guild/GuildPermissionsWindow"),
      _guild(guild),
      rankDropdown(place("rankDropdown", make<Dropdown>(lang::UI_RANK(), getEditableRanks()))) {
    placeBoxes();
    for (const auto change : {CharacterEvent::GUILD_RANK_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE})
        guild->addEventListener(change, this, &GuildPermissionsWindow::showRank);
    rankDropdown.addEventListener(Event::CHANGE, this, &GuildPermissionsWindow::showRank);
    onPress("closeBtn", &GuildPermissionsWindow::saveAndClose);
    listenForBack(this, &GuildPermissionsWindow::saveAndClose);
    ask(*this, GuildDALC::doGetPermissions(), {.show = [this](const Message& reply) {
        _permissions = GuildPermissions(reply);
        showRank();
    }});
}

// Upgrading perks has no box: its flags go back as they came.
void GuildPermissionsWindow::placeBoxes() {
    const std::tuple<Guild::Permission, const char*, std::string> rows[] = {
        {Guild::PERMISSION_KICK, "kickBox", lang::UI_KICK()},
        {Guild::PERMISSION_INVITE, "inviteBox", lang::UI_INVITE()},
        {Guild::PERMISSION_APPLICATIONS, "applicationsBox", lang::UI_APPLICATIONS()},
        {Guild::PERMISSION_PROMOTE, "promoteBox", lang::UI_PROMOTE()},
        {Guild::PERMISSION_DEMOTE, "demoteBox", lang::UI_DEMOTE()},
        {Guild::PERMISSION_PERMISSIONS, "permissionsBox", lang::UI_PERMISSIONS()},
        {Guild::PERMISSION_HALL_COSMETICS, "hallBox", lang::UI_EDIT_HALL()},
        {Guild::PERMISSION_MESSAGE, "messageBox", lang::UI_MESSAGE()}};
    for (const auto& [permission, name, label] : rows) {
        CheckBox& box = place(name, make<CheckBox>(label));
        box.on(Event::CHANGE, this, [this, &box, edited = permission] {
            _permissions.setRankPermission(getSelectedRank(), edited, box.checked());
        });
        _boxes.emplace_back(permission, &box);
    }
}

int GuildPermissionsWindow::getSelectedRank() const {
    return Guild::RANK_OFFICER + rankDropdown.selectedIndex();
}

void GuildPermissionsWindow::showRank() {
    if (!_guild->hasPermission(Guild::PERMISSION_PERMISSIONS))
        return scrollOut();
    const int rank = getSelectedRank();
    for (const auto& [permission, box] : _boxes) {
        box->setChecked(_permissions.getRankPermission(rank, permission), false);
        rank > _guild->rank() ? box->enable() : box->disable();
    }
}

void GuildPermissionsWindow::saveAndClose() {
    if (_permissions.changed())
        GuildDALC::doSavePermissions(_permissions.ranks());
    scrollOut();
}
