/*
 * Shows chat lines and sends what the player types. Incoming lines pass through parseData() into
 * addText(), which queues them in _pending; updateText() writes the queue to the text field and
 * records it in _shown, so lines that arrive off the stage can wait until the box is back on it.
 * Typed text goes to send(), which turns it down, runs it as a command or, within a limit on the
 * rate, hands it to doMessage().
 */
#include "ui/chat/ChatBox.h"

#include <fmt/format.h>

#include <sstream>

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/chat/ChatCommands.h"
#include "model/chat/ChatPlayerData.h"
#include "model/date/ServerClock.h"
#include "model/filter/Filter.h"
#include "model/language/ErrorMessage.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "model/utility/Strings.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/text/Utf.h"
#include "server/CharacterConstants.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/chat/ChatWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"

namespace {

constexpr int SEND_MAX = 3, SEND_MILLISECONDS = 2000;

std::string getColoredText(const std::string& html, const std::string& color) {
    return fmt::format("<font color='#{}'>{}</font>", color, html);
}

}  // namespace

// The cap is at least 1, because write() removes the front of _shown once the cap is reached. With
// a cap of 0 it would do so on an empty list.
ChatBox::ChatBox(const std::string& layout, int lineCap, int inputLength, bool showInitials)
    : GameSprite(layout),
      _lineCap(std::max(lineCap, 1)),
      _showInitials(showInitials),
      _scrollBar(make<TextScrollBar>(contentTxt, part<DisplayObject>("placeholderScrollbar"))),
      _sendTimer(make<Timer>(SEND_MILLISECONDS)) {
    contentTxt.setSelectable(true);
    contentTxt.addEventListener(TextLinkEvent::LINK, this, &ChatBox::onLink);
    inputTxt.setMaxChars(inputLength);
    inputTxt.addEventListener(Event::CHANGE, this, &ChatBox::updateSendButton);
    inputTxt.addEventListener(KeyboardEvent::KEY_UP, this, &ChatBox::onKeyUp);
    onPress(sendBtn, &ChatBox::send);
    _sendTimer->addEventListener(Timer::TIMER, this, &ChatBox::onSendTimer);
    addEventListener(Event::ADDED_TO_STAGE, this, &ChatBox::updateText);
    updateSendButton();
}

std::string ChatBox::getRefusalText(const Message& refusal) {
    const int code = refusal.get(ServerConstants::ERROR_CODE);
    const std::string text = ErrorCode::getErrorMessage(code);
    // Only the text for a mute is filled in with values: the time and the reason.
    if (code != ErrorCode::CHAT_MUTED)
        return text;
    return Util::parseStringValues(
        text,
        {Util::timeFormatClean(double(refusal.get(ServerConstants::CHARACTER_CHAT_MUTE_TIME))),
         VariableBook::getChatMuteReason(refusal.get(ServerConstants::CHARACTER_CHAT_MUTE_REASON))},
        false);
}

// Lines from admins and moderators are shown even if the player ignores them.
bool ChatBox::isIgnored(const ChatData& line) {
    return !line.admin && !line.moderator && me().chatIgnores.get(line.charID);
}

void ChatBox::parseMessage(const Message& message) {
    if (message.has(ServerConstants::ERROR_CODE))
        showError(getRefusalText(message));
    else if (const std::optional<ChatData> data = ChatData::fromMessage(message))
        parseData(*data);
}

void ChatBox::parseData(const ChatData& data, bool update) {
    // An ignored line is not kept, so it does not turn up later when the sender is no longer
    // ignored.
    if (isIgnored(data))
        return;
    std::string name = getNameColor(data);
    // The player's own name is no link. For ID 42 and the name Ann the link carries "42,Ann",
    // which onLink() takes apart again.
    if (data.charID != me().id())
        name = fmt::format("<a href='event:{},{}'>{}</a>", data.charID, escapeHtml(ChatText::oneLine(data.name)), name);
    const std::string text = ChatText::oneLine(data.message);
    // The name goes in as markup and the message as plain text. write() escapes the latter, so
    // tags typed by a player appear as text.
    addText({name + ": ", saveState().filterDisabled() ? text : Filter::filter(text)}, update);
}

void ChatBox::showHistory(const std::vector<ChatData>& history) {
    // The lines are only queued, so the field is updated once at the end. Of a history longer than
    // the cap, the last lines remain.
    for (const ChatData& data : history)
        parseData(data, false);
    updateText();
}

void ChatBox::showError(const std::string& html, const std::string& color) {
    // Commands answer through here too, so the text need not be an error. It is taken as markup
    // and not escaped.
    addText({getColoredText(html, color.empty() ? VariableBook::chatTextColorError() : color)});
}

std::string ChatBox::getNameColor(const ChatData& data) const {
    // The first match wins, so players see their own lines in their own colour even if they are
    // admins or moderators.
    const std::string& color = data.charID == me().id() ? VariableBook::chatTextColorSelf()
                               : data.admin             ? VariableBook::chatTextColorAdmin()
                               : data.moderator         ? VariableBook::chatTextColorModerator()
                                                        : VariableBook::chatTextColorOthers();
    const std::string initials = _showInitials ? ChatText::oneLine(data.guildInitials) : "";
    return getColoredText(Util::parseName(ChatText::oneLine(data.name), initials, false), color);
}

void ChatBox::addText(ChatText line, bool update) {
    _pending.push_back(std::move(line));
    // Older lines can go, since write() would push them out again while the rest of the queue is
    // written.
    if (_pending.size() > _lineCap)
        _pending.pop_front();
    if (update && stage())
        updateText();
    // Listeners are told even if the line is still waiting to be drawn.
    dispatchEvent(Event::CHANGE);
}

void ChatBox::updateText() {
    // This must be read before the text grows, because new lines move the end away. A reader who
    // has scrolled up is left in place.
    const bool follow = _scrollBar->atBottom();
    for (const ChatText& line : std::exchange(_pending, {}))
        write(line);
    if (follow)
        scrollToEnd();
    else
        _scrollBar->update();
}

void ChatBox::write(const ChatText& line) {
    if (_shown.size() >= _lineCap) {
        // One chat line can fill several paragraphs of the field, so as many are removed as were
        // counted when it was written.
        for (int paragraph = 0; paragraph < _shown.front().paragraphs; ++paragraph)
            contentTxt.removeFirstLine();
        _shown.pop_front();
    }
    const std::string html = line.html + escapeHtml(line.text);
    // The break goes before a line and not after it, which leaves no empty line at the end.
    contentTxt.appendHtml(_shown.empty() ? html : "<br>" + html);
    _shown.push_back({html, 1 + int(std::ranges::count(Util::getRawString(html), '\n'))});
}

void ChatBox::scrollToEnd() {
    _scrollBar->update();
    _scrollBar->tweenTo(_scrollBar->size(), 0);
}

void ChatBox::clearChat() {
    // Lines still waiting are dropped too, or they would appear after the clearing.
    _pending.clear();
    _shown.clear();
    contentTxt.setText({});
    scrollToEnd();
}

void ChatBox::focusInput() {
    if (stage())
        stage()->setFocus(&inputTxt);
}

// Enter sends unless control is held. Escape asks the enclosing screens from the inside out, until
// one of them reports that it has gone back.
void ChatBox::onKeyUp(const KeyboardEvent& event) {
    if (event.keyCode == KeyboardEvent::ENTER && !event.control)
        send();
    else if (event.keyCode == KeyboardEvent::ESCAPE)
        for (auto* screen = ancestor<GameScreen>(); screen && !screen->doBack();)
            screen = screen->ancestor<GameScreen>();
}

void ChatBox::updateSendButton() {
    Util::setObjectEnabled(&sendBtn, !inputTxt.text().empty());
}

void ChatBox::send() {
    const std::string text = inputTxt.text();
    // The field is emptied before the checks, so a text that is then refused is gone from it as
    // well.
    inputTxt.setText({});
    updateSendButton();
    focusInput();
    if (Util::removeExtraWhiteSpace(text).empty())
        return showError(lang::CHAT_ERROR_BLANK_MESSAGE());
    if (!me().chatEnabled() && ancestor<ChatWindow>())
        return showError(lang::CHAT_ERROR_DISABLED());
    // Commands branch off before the rate check, so they neither count towards the limit nor are
    // held up by it.
    if (text.starts_with('/'))
        return runCommand(text.substr(1));
    // Three messages can go out in a row. A fourth has to wait until onSendTimer() has lowered the
    // count, which it does by one every 2 seconds.
    if (_sendCount >= SEND_MAX)
        return showError(lang::CHAT_ERROR_SPAM());
    // A running timer is left alone, so that further messages do not put off its next tick.
    if (!_sendTimer->running())
        _sendTimer->start();
    ++_sendCount;
    doMessage(text);
}

void ChatBox::runCommand(const std::string& line) {
    std::string word, argument;
    // Words are split at white space and only the second one is used: "profile Ann Lee" looks for
    // "Ann". If it is missing, the argument stays empty.
    std::istringstream(line) >> word >> argument;
    switch (ChatCommands::getCommand(toLower(word))) {
        case ChatCommands::HELP:
            return showError(ChatCommands::getHelp());
        case ChatCommands::CLEAR:
            return clearChat();
        case ChatCommands::PROFILE:
            return showPlayer(0, DialogManager::getDialogLayer(this), argument);
        case ChatCommands::TIME:
            return showError(Util::dateFormat(ServerClock::getDate()));
        case ChatCommands::NONE:
            return showError(lang::CHAT_ERROR_COMMAND());
    }
}

void ChatBox::onSendTimer() {
    // The timer outlasts the last message by one tick: a count of 1 drops to 0 first, and the tick
    // after that stops it.
    if (_sendCount > 0)
        --_sendCount;
    else
        _sendTimer->reset();
}

// The payload is "id,name", and the name may contain commas itself.
void ChatBox::onLink(const TextLinkEvent& event) {
    // Splitting at the first comma keeps the name whole: "42,Ann,Lee" gives 42 and "Ann,Lee". A
    // link without a comma is ignored.
    const std::size_t comma = event.link.find(',');
    const int charID = Util::parseInteger(event.link.substr(0, comma));
    if (comma == std::string::npos || charID == me().id())
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    const int layer = DialogManager::getDialogLayer(this);
    if (!me().moderator())
        return showPlayer(charID, layer);
    // Moderators get the lines now in _shown along with the player, so the log reaches back no
    // further than the cap.
    std::string log;
    for (const ShownLine& line : _shown)
        log += line.html + "<br>";
    showChatPlayerWindow(charID, event.link.substr(comma + 1), {.layer = layer}, log);
}
