// The guild's message of the day, which those who have the permission can edit in place.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "ui/game/GameSprite.h"
#include "ui/utility/TextScrollBar.h"

// Shows its loading animation until the first setMessage() or endLoading().
class GuildMessageBox : public GameSprite {
public:
    explicit GuildMessageBox(const Ref<CharacterGuildData>& guild);

    // For when no message will come.
    void endLoading();
    // The message as the server has it, in plain text.
    void setMessage(const std::string& message);

private:
    void showContent(const std::string& text);
    void onEdit();
    void updateControls();
    void leaveField();
    void save();

    TextField& contentTxt = part<TextField>("contentTxt");
    const Ref<CharacterGuildData> _guild;
    const Ref<TextScrollBar> _scrollBar;
    std::string _message;
};
