/*
 * Uses the layout with a channel field just when the tables list more than one channel, and
 * preselects the player's own. A new choice is announced in the box, stored on the character and
 * then saved. Typed texts go to ChatDALC without naming a channel.
 */
#include "ui/chat/ChatGlobalPanel.h"

#include "dalcs/CharacterDALC.h"
#include "dalcs/ChatDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "ui/dropdown/Dropdown.h"

namespace {

bool hasChannelChoice() {
    return VariableBook::worldChatChannels().size() > 1;
}

}  // namespace

ChatGlobalPanel::ChatGlobalPanel()
    : ChatBox(hasChannelChoice() ? "chat/ChatGlobalPanel" : "chat/ChatBox", VariableBook::worldChatMessageLimit(),
              VariableBook::worldChatInputLength(), true) {
    if (hasChannelChoice())
        placeChannels();
}

void ChatGlobalPanel::placeChannels() {
    const std::vector<ChatChannel>& channels = VariableBook::worldChatChannels();
    Dropdown& dropdown =
        place("channels", make<Dropdown>(lang::UI_CHANNEL(), makeOptions(channels, &ChatChannel::name)));
    // A stored channel id that the table lacks leaves the dropdown's selection untouched.
    if (const auto own = std::ranges::find(channels, me().chatChannel(), &ChatChannel::id); own != channels.end())
        dropdown.setSelectedIndex(int(own - channels.begin()));
    dropdown.on(Event::CHANGE, this, [this, &dropdown] { changeChannel(dropdown.selectedIndex()); });
}

void ChatGlobalPanel::changeChannel(int index) {
    // The tables may have been delivered anew since the options were made.
    const std::vector<ChatChannel>& channels = VariableBook::worldChatChannels();
    // The index is checked against the current table, which may be shorter than the options.
    // Picking the present channel again prints no notice and saves nothing.
    if (index >= int(channels.size()) || channels[index].id == me().chatChannel())
        return;
    showError(lang::UI_CHANNEL_CHANGE({channels[index].name}));
    me().setChatChannel(channels[index].id);
    CharacterDALC::doSaveConfig(me());
}

void ChatGlobalPanel::doMessage(const std::string& text) {
    ChatDALC::doChatMessage(text);
}
