#include "ui/guild/GuildMessageBox.h"

#include "dalcs/GuildDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "ui/dialog/Ask.h"
#include "ui/display/Screen.h"
#include "ui/utility/Spinner.h"

GuildMessageBox::GuildMessageBox(const Ref<CharacterGuildData>& guild)
    : GameSprite("guild/GuildMessageBox"),
      _guild(guild),
      _scrollBar(make<TextScrollBar>(contentTxt, part<DisplayObject>("placeholderScrollbar"))) {
    showText("messageTxt", Util::formatLabel(lang::UI_MESSAGE()));
    showSpinner(part<Clip>("loadingIcon"), true);
    contentTxt.setMaxChars(VariableBook::guildMessageLimit());
    contentTxt.addEventListener(Event::CHANGE, this, &GuildMessageBox::onEdit);
    guild->addEventListener(CharacterEvent::GUILD_PERMISSIONS_CHANGE, this, &GuildMessageBox::updateControls);
    onPress("saveBtn", &GuildMessageBox::save);
    onPress("clearBtn", [this] { showContent({}); });
    onPress("cancelBtn", [this] {
        showContent(_message);
        leaveField();
    });
    updateControls();
}

void GuildMessageBox::endLoading() {
    showSpinner(part<Clip>("loadingIcon"), false);
}

void GuildMessageBox::setMessage(const std::string& message) {
    endLoading();
    // The field drops control characters, and that must not count as an edit.
    contentTxt.setText(message);
    _message = contentTxt.text();
    onEdit();
}

void GuildMessageBox::showContent(const std::string& text) {
    contentTxt.setText(text);
    onEdit();
}

void GuildMessageBox::onEdit() {
    _scrollBar->update();
    _scrollBar->tweenTo(_scrollBar->size(), 0);
    updateControls();
}

void GuildMessageBox::updateControls() {
    const bool editable = _guild->hasPermission(Guild::PERMISSION_MESSAGE);
    const bool edited = editable && contentTxt.text() != _message;
    if (!editable)
        leaveField();
    contentTxt.setType(editable ? TextField::INPUT : TextField::DYNAMIC);
    showPart("messageTxt", !edited);
    for (const char* button : {"saveBtn", "clearBtn", "cancelBtn"})
        showPart(button, edited);
}

void GuildMessageBox::leaveField() {
    if (Screen::STAGE().focus() == &contentTxt)
        Screen::STAGE().setFocus(nullptr);
}

void GuildMessageBox::save() {
    leaveField();
    ask(*this, GuildDALC::doSaveMessage(contentTxt.text()),
        {.show = [this](const Message& reply) { setMessage(reply.get(wire::GUILD_MESSAGE)); }});
}
