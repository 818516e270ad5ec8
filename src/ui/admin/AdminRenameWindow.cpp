/*
 * Renames a character or a guild, or changes a guild's initials, depending on _type. The type sets
 * the limits of the text field and, in onSave, the request. A character's name is checked here and
 * confirmed first, while a guild's goes straight to the server. After a success the matching
 * record window reloads and this one closes.
 */
#include "ui/admin/AdminRenameWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Strings.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "ui/admin/AdminCharacterWindow.h"
#include "ui/admin/AdminGuildWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/Screen.h"

AdminRenameWindow::AdminRenameWindow(const std::string& name, Type type)
    : AdminToolWindow("admin/AdminRenameWindow"),
      _name(name),
      _type(type) {
    // The length and the allowed characters, indexed by Type.
    const std::pair<int, Util::CharacterSet> limits[] = {
        {VariableBook::characterNameLength(), Util::NAME_RESTRICTIONS},
        {VariableBook::guildNameLength(), Util::GUILD_NAME_RESTRICTIONS},
        {VariableBook::guildInitialsLength(), Util::INITIAL_RESTRICTIONS}};
    // The order of the table has to match the enum: TYPE_GUILD_INITIALS is 2 and picks the third
    // entry.
    renameTxt.setMaxChars(limits[type].first);
    renameTxt.setAllowed(limits[type].second);
    showText("renamingTxt", Util::formatLabel(lang::UI_RENAMING()));
    showText("currentNameTxt", Util::verbatim(name));
    onEnter(renameTxt, [this] { onSave(); });
    onPress("renameBtn", &AdminRenameWindow::onSave);
}

void AdminRenameWindow::onSave() {
    const std::string name = renameTxt.text();
    if (_type == TYPE_CHARACTER_NAME)
        confirmCharacter(name);
    else if (_type == TYPE_GUILD_NAME)
        renameGuild(AdminDALC::doGuildRename(_name, name));
    else
        renameGuild(AdminDALC::doGuildInitials(_name, name));
}

void AdminRenameWindow::confirmCharacter(const std::string& name) {
    if (name.empty())
        return showError(lang::ERROR_BLANK_NAME());
    if (name == _name)
        return showError(lang::ERROR_SAME_NAME());
    const TextValues names{Util::verbatim(_name), Util::verbatim(name)};
    // Holds copies of both names, since it runs when the reply arrives, long after this method has
    // returned.
    const auto renamed = [=, this](const Message&) {
        showSuccess(lang::UI_RENAME_SUCCESS(names, true));
        reloadRecord<AdminCharacterWindow>();
        scrollOut();
    };
    // Takes the focus off the field, where Enter would call onSave again while the question is
    // open.
    Screen::STAGE().setFocus(nullptr);
    confirm(this, lang::UI_RENAME(), lang::UI_RENAME_CONFIRM(names, true),
            [=, this] { send(AdminDALC::doCharacterRename(_name, name), renamed); });
}

// Shared by the name and the initials, which differ only in the request that onSave builds.
void AdminRenameWindow::renameGuild(const Ref<Request>& request) {
    send(request, [this](const Message&) {
        reloadRecord<AdminGuildWindow>();
        scrollOut();
    });
}
