// The one chat surface: scrolling lines, an input field and a send button. A subclass says where a text goes, and its
// owner feeds it what arrives. Lines that arrive while the box is off the stage are held back: they are the unread
// ones.
#pragma once

#include <deque>

#include "model/chat/ChatData.h"
#include "model/chat/ChatText.h"
#include "ui/game/GameSprite.h"
#include "ui/utility/TextScrollBar.h"

class KeyboardEvent;

// Sends Event::CHANGE for each added line.
class ChatBox : public GameSprite {
public:
    // What a refused message says, with the time and the reason of a mute.
    static std::string getRefusalText(const Message& refusal);
    // Whether the player ignores the author of a line. Administrators and moderators are always heard.
    static bool isIgnored(const ChatData& line);

    // Shows a reply or a push: its error, or its line.
    void parseMessage(const Message& message);
    // Skips the lines of ignored players. Without `update` the line waits for updateText().
    void parseData(const ChatData& data, bool update = true);
    void showHistory(const std::vector<ChatData>& history);
    // Shows HTML of the game's own, in the colour of errors unless another is given.
    void showError(const std::string& html, const std::string& color = {});
    // Writes out the held-back lines.
    void updateText();
    void clearChat();
    int pendingCount() const { return int(_pending.size()); }
    void focusInput();

protected:
    // The layout has contentTxt, inputTxt, sendBtn and placeholderScrollbar.
    ChatBox(const std::string& layout, int lineCap, int inputLength, bool showInitials);

    virtual void doMessage(const std::string& text) = 0;

private:
    struct ShownLine {
        std::string html;
        // How many paragraphs it takes in the field.
        int paragraphs;
    };

    std::string getNameColor(const ChatData& data) const;
    void addText(ChatText line, bool update = true);
    void write(const ChatText& line);
    void scrollToEnd();
    void onKeyUp(const KeyboardEvent& event);
    void updateSendButton();
    void send();
    void runCommand(const std::string& line);
    void onSendTimer();
    void onLink(const TextLinkEvent& event);

    TextField& contentTxt = part<TextField>("contentTxt");
    TextField& inputTxt = part<TextField>("inputTxt");
    DisplayObject& sendBtn = part<DisplayObject>("sendBtn");

    const std::size_t _lineCap;
    const bool _showInitials;
    const Ref<TextScrollBar> _scrollBar;
    std::deque<ChatText> _pending;
    std::deque<ShownLine> _shown;
    // Sends that the timer has not paid back yet.
    int _sendCount = 0;
    const Ref<Timer> _sendTimer;
};
