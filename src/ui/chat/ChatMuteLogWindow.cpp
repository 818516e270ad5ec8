/*
 * Gives the base list its request and turns the reply into rows. Selecting a row sends a second
 * request, for the chat stored with that mute, and shows the answer in a text window on the same
 * dialog layer as this one.
 */
#include "ui/chat/ChatMuteLogWindow.h"

#include "dalcs/ChatDALC.h"
#include "model/language/LanguageLink.h"
#include "ui/chat/ChatMuteLogTile.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"

ChatMuteLogWindow::ChatMuteLogWindow(int charID) : LatestListWindow("chat/ChatMuteLogWindow", 54), _charID(charID) {}

Ref<Request> ChatMuteLogWindow::requestRows(int limit) const {
    return ChatDALC::doMuteLogList(_charID, limit);
}

void ChatMuteLogWindow::showRows(const Message& reply) {
    list.setRows(ChatMuteLogData::listFromMessage(reply), [this](const ChatMuteLogData& mute) {
        auto tile = make<ChatMuteLogTile>(mute);
        // The id is copied, since the handler runs long after the reference `mute` has ended.
        tile->on(Event::SELECT, this, [this, id = mute.id] { showStoredChat(id); });
        return tile;
    });
}

void ChatMuteLogWindow::showStoredChat(int muteID) {
    const auto show = [this](const Message& reply) {
        DialogManager::showDialog(make<TextWindow>(lang::CHAT_LOG(), ChatMuteLogData::textFromMessage(reply)),
                                  {.parent = this, .layer = DialogManager::getDialogLayer(this)});
    };
    ask(*this, ChatDALC::doMuteLogText(muteID), {.show = show});
}
