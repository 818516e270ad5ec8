/*
 * Shows the guild chat, with update() deciding what the box holds. Without a guild it empties and
 * enables the box. With one it requests the history, provided that the box is on the stage, the
 * membership has no messages yet and no request for that same membership is marked as running. The
 * reply is stored in the membership and written to the box.
 */
#include "ui/chat/ChatGuildPanel.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/language/ErrorMessage.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/Spinner.h"

ChatGuildPanel::ChatGuildPanel()
    : ChatBox("chat/ChatGuildPanel", VariableBook::guildChatMessageLimit(), VariableBook::guildChatInputLength(),
              false) {
    showSpinner(loadingIcon, false);
    // An answer that is still missing when the tab is shown again may never come.
    on(Event::ADDED_TO_STAGE, this, [this] {
        // Clearing the marker first lets the update() below ask again for the same membership.
        _loading = nullptr;
        _waiting = make<Object>();
        update();
    });
}

void ChatGuildPanel::update() {
    const Ref<CharacterGuildData> guild = me().guildData();
    showText("initialsTxt", guild ? Util::parseGuildInitials(guild->info.initials) : "");
    if (!guild)
        endLoading();
    else if (stage() && !guild->messages() && _loading.get() != guild.get())
        loadHistory();
}

void ChatGuildPanel::loadHistory() {
    const Ref<CharacterGuildData> guild = me().guildData();
    _loading = guild.get();
    clearChat();
    disable();
    showSpinner(loadingIcon, true);
    const auto show = [this, guild](const Message& reply) {
        // The player may have left or changed the guild meanwhile.
        if (guild != me().guildData())
            return;
        // endLoading() empties the box, so it has to run before showHistory(), or the lines would
        // vanish at once.
        endLoading();
        guild->setMessages(ChatData::listFromMessage(reply));
        showHistory(*guild->messages());
    };
    const auto failed = [this](int code) {
        endLoading();
        if (stage())
            showErrorCode(code);
    };
    ask(*_waiting, GuildDALC::doChatLoad(), {.loading = std::nullopt, .show = show, .failed = failed});
}

void ChatGuildPanel::endLoading() {
    _loading = nullptr;
    enable();
    showSpinner(loadingIcon, false);
    clearChat();
}

void ChatGuildPanel::doMessage(const std::string& text) {
    if (me().hasGuild())
        GuildDALC::doChatMessage(text);
    else
        showError(ErrorCode::getErrorMessage(ErrorCode::NOT_IN_A_GUILD));
}
