/*
 * Owns one box for each chat and feeds both from the server's pushes, whether or not the window is
 * shown. A chat push has to pass the heard() test of its tab, then goes to the box, plays the
 * tab's sound and refreshes the badges. The selected tab decides which box sits in the panel and
 * takes the keyboard. TABS and _boxes are both indexed by TabID, so their order has to follow the
 * enum.
 */
#include "ui/chat/ChatWindow.h"

#include "Main.h"
#include "dalcs/ChatDALC.h"
#include "dalcs/GameDALC.h"
#include "dalcs/GuildDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/Language.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "ui/chat/ChatGlobalPanel.h"
#include "ui/chat/ChatGuildPanel.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/utility/Tabs.h"

namespace {

// By TabID.
const struct {
    const char *button, *count;
    Color color;
    const char* sound;
    // Whether the player hears this chat.
    bool (*heard)();
} TABS[] = {{"worldBtn", "worldCount", 0x00FF00, SoundRef::MESSAGE, [] { return me().chatEnabled(); }},
            {"guildBtn", "guildCount", 0xF1D96D, SoundRef::MESSAGE_GUILD, [] { return me().hasGuild(); }}};

}  // namespace

Color ChatWindow::getTabColor(TabID tab) {
    return TABS[tab].color;
}

ChatWindow::ChatWindow()
    : GameSpriteWindow("chat/ChatWindow", {.scroll = false}),
      _boxes{make<ChatGlobalPanel>(), make<ChatGuildPanel>()},
      tabs(placeTabs({{TABS[TAB_GLOBAL].button}, {TABS[TAB_GUILD].button}}, "tabs")) {
    ChatDALC::on(ChatDALC::CHAT_MESSAGE, this, [this](const Message& push) { onMessage(TAB_GLOBAL, push); });
    GuildDALC::on(GuildDALC::CHAT_MESSAGE, this, [this](const Message& push) { onMessage(TAB_GUILD, push); });
    GameDALC::on(GameDALC::NOTIFICATION, this, [this](const Message& push) { onNotification(push); });
    me().addEventListener(CharacterEvent::GUILD_CHANGE, this, &ChatWindow::update);
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, this, &ChatWindow::takeKeyboard);

    showPart("moderatorBtn", me().moderator());
    onPress("moderatorBtn", [this] { showChatMuteLogWindow(0, this); });
    listenForClose();
    // Registered before the first select(), so that a change sent by it reaches showTab().
    tabs.addEventListener(Event::CHANGE, this, &ChatWindow::showTab);
    tabs.select(TAB_GLOBAL);
    // The guild box is not on the stage yet, so this sets its initials without requesting the
    // history.
    _boxes[TAB_GUILD]->update();
}

void ChatWindow::open() {
    DialogManager::showChatDialog(this);
    if (!scrollingIn()) {
        center();
        scrollIn();
    }
    _boxes[tabs.selected()]->focusInput();
    updateCounts();
}

void ChatWindow::takeKeyboard() {
    // A field that already has the focus keeps it.
    if (AppInfo::allowKeycodes() && Main::getScreenFocus() == this && !Screen::STAGE().focus())
        _boxes[tabs.selected()]->focusInput();
}

void ChatWindow::update() {
    _boxes[TAB_GUILD]->update();
    updateCounts();
}

void ChatWindow::clear() {
    remove();
    cancelCallbacks(this);
    // Each box is treated by itself, as just the selected one is placed in the window.
    for (const Ref<ChatBox>& box : _boxes) {
        cancelCallbacks(box.get());
        box->clearChat();
    }
}

void ChatWindow::showTab() {
    // Coming onto the stage is also what makes the guild box look for its history.
    place("panel", _boxes[tabs.selected()]).focusInput();
    updateCounts();
}

void ChatWindow::onMessage(TabID tab, const Message& push) {
    // A chat that the player does not hear leaves no line, sound or count.
    if (!TABS[tab].heard())
        return;
    _boxes[tab]->parseMessage(push);
    AudioManager::playSoundLink(TABS[tab].sound);
    // Comes after parseMessage(), which may have added to the held-back lines.
    updateCounts();
}

void ChatWindow::onNotification(const Message& push) {
    constexpr int GLOBAL_MESSAGE = 0;
    if (push.get(wire::NOTIFICATION_TYPE) != GLOBAL_MESSAGE)
        return;
    // showError() takes HTML, so the name is reduced to one line and made verbatim before it is
    // inserted. The notice does not ask heard(), so it is written even with the world chat turned
    // off.
    const std::string name = Util::verbatim(ChatText::oneLine(push.get(wire::CHARACTER_NAME)));
    _boxes[TAB_GLOBAL]->showError(Language::getString(push.get(wire::NOTIFICATION_DATA), {name}),
                                  VariableBook::chatTextColorGlobalMessage());
}

void ChatWindow::updateCounts() {
    for (const TabID tab : {TAB_GLOBAL, TAB_GUILD}) {
        Sprite& badge = part<Sprite>(TABS[tab].count);
        const int count = getPendingCount(tab);
        badge.setVisible(count > 0);
        // The badge and its children ignore the mouse, so they do not catch clicks themselves.
        badge.setMouseEnabled(false);
        badge.setMouseChildren(false);
        showText(badge.part<TextField>("countTxt"), Util::colorString(Util::numberFormat(count), getTabColor(tab)));
    }
    // Sent after the loop, so that listeners find both badges up to date.
    dispatchEvent(Event::CHANGE);
}
