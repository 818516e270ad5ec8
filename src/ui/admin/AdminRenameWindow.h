// Gives a player or a guild a new name, or a guild new initials.
#pragma once

#include "ui/admin/AdminToolWindow.h"

class AdminRenameWindow : public AdminToolWindow {
public:
    enum Type { TYPE_CHARACTER_NAME, TYPE_GUILD_NAME, TYPE_GUILD_INITIALS };

    // `name` is the present name or the present initials.
    AdminRenameWindow(const std::string& name, Type type);

private:
    void onSave();
    void confirmCharacter(const std::string& name);
    void renameGuild(const Ref<Request>& request);

    const std::string _name;
    const Type _type;

    TextField& renameTxt = part<TextField>("renameTxt");
};
