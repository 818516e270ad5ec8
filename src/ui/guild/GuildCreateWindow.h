// Founds a guild: its name, its initials, and the price of the charter.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class GuildCreateWindow : public GameSpriteWindow {
public:
    explicit GuildCreateWindow(const Ref<ItemRef>& charter);

private:
    void showCost();
    void create();

    TextField& guildNameTxt = part<TextField>("guildNameTxt");
    TextField& initialsTxt = part<TextField>("initialsTxt");
    const Ref<ItemRef> _charter;
    const Ref<Form> _form;
};
