/*
 * Lets a moderator mute or unmute one player. The constructor builds the two dropdowns, shows a
 * provisional state and requests the real one. Both actions go through send(), which requests the
 * state anew after success, so the count and the buttons follow the server's answer and are not
 * guessed locally.
 */
#include "ui/chat/ChatPlayerWindow.h"

#include "dalcs/ChatDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/display/DisplayColor.h"

namespace {

// Administrators get the whole table, others what lies within the moderators' limit. The limit
// itself is included: with a limit of 3600, 3600 stays and 7200 goes.
std::vector<int> getAllowedDurations() {
    std::vector<int> durations = VariableBook::chatMuteSeconds();
    if (!me().admin())
        std::erase_if(durations, [](int seconds) { return seconds > VariableBook::chatMuteSecondsModeratorLimit(); });
    return durations;
}

}  // namespace

// Members are initialized in the header's order, so _durations has to stay declared before the
// dropdown whose options are made from it.
ChatPlayerWindow::ChatPlayerWindow(int charID, const std::string& name, const std::string& log)
    : GameSpriteWindow("chat/ChatPlayerWindow"),
      _charID(charID),
      _name(name),
      _log(log),
      _durations(getAllowedDurations()),
      duration(place("duration", make<Dropdown>(lang::UI_DURATION(), makeOptions(_durations, Util::timeFormatShort)))),
      reason(place("reason",
                   make<Dropdown>(lang::UI_REASON(), makeOptions(VariableBook::chatMuteReasons(), std::identity())))) {
    showText("nameTxt", Util::verbatim(name));
    onPress("muteBtn", &ChatPlayerWindow::doMute);
    onPress("unmuteBtn", &ChatPlayerWindow::doUnmute);
    onPress("viewBtn", [this] { showPlayer(_charID, DialogManager::getDialogLayer(this)); });
    onPress("messageBtn", [this] { showConversation(_charID, _name); });
    onPress("mutesBtn", [this] { showChatMuteLogWindow(_charID, this); });
    listenForClose();
    // Stands in until requestInfo() is answered: no earlier mutes, and nothing to unmute.
    showInfo(0, false);
    requestInfo();
}

void ChatPlayerWindow::requestInfo() {
    const auto show = [this](const Message& reply) {
        showInfo(reply.get(wire::CHARACTER_CHAT_MUTES), reply.get(wire::CHARACTER_CHAT_MUTED));
    };
    ask(*this, ChatDALC::doPlayerInfo(_charID), {.disable = false, .loading = std::nullopt, .show = show});
}

void ChatPlayerWindow::showInfo(int mutes, bool muted) {
    const bool chosen = duration.selectedIndex() >= 0 && reason.selectedIndex() >= 0;
    showText("mutesBtn", lang::CHAT_PREVIOUS_MUTES({Util::numberFormat(mutes)}));
    // A running mute has to be lifted before another can be given.
    Util::setObjectEnabled(&part<DisplayObject>("muteBtn"), !muted && chosen);
    Util::setObjectEnabled(&part<DisplayObject>("unmuteBtn"), muted);
}

void ChatPlayerWindow::doMute() {
    // Needs a selected duration. The index counts in the filtered _durations, not in the full
    // table.
    const int seconds = _durations[duration.selectedIndex()];
    // The reason is sent as its index in the table, not as text.
    send(ChatDALC::doMute(_charID, seconds, reason.selectedIndex(), _log),
         lang::CHAT_MUTE_SUCCESS({Util::verbatim(_name), Util::timeFormatShort(seconds)}));
}

void ChatPlayerWindow::doUnmute() {
    send(ChatDALC::doUnmute(_charID), lang::CHAT_UNMUTE_SUCCESS({Util::verbatim(_name)}));
}

void ChatPlayerWindow::send(const Ref<Request>& request, const std::string& success) {
    // Captures by copy, because `success` refers to a temporary of the caller that is gone when
    // the reply arrives.
    const auto show = [=, this](const Message&) {
        requestInfo();
        DialogManager::showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_SUCCESS(), success),
                                  {.layer = DialogManager::getDialogLayer(this)});
    };
    ask(*this, request, {.show = show});
}
