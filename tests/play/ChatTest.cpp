// The chat: its terms, unread lines, limits, private conversations and ignoring.
#include <gtest/gtest.h>

#include "localworld/game/GameServer.h"
#include "localworld/game/Talk.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "tests/play/WorldClient.h"
#include "tools/player/Player.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/chat/ConversationWindow.h"

namespace {

struct ChatPlay : testing::Test {
    void openChat() {
        saveState().setChatTosVerified(true);
        player.press("MenuInterfaceChatTile");
    }
    void say(const std::string& box, const std::string& text) {
        player.type(box + "/inputTxt", text);
        player.key(SDLK_RETURN);
        player.step(0.05);
    }
    testing::AssertionResult shows(const std::string& box, const std::string& words) {
        const std::string lines = player.text(box + "/contentTxt");
        return testing::AssertionResult(lines.find(words) != std::string::npos) << lines;
    }

    TownPlayer player;
};

TEST_F(ChatPlay, TheTermsComeFirstAndThenASecondClientIsHeard) {
    world::GameServer& server = player.world().game();
    server.accounts().addPlatform(0, "tansy", *server.find("Tansy"));
    const Ref<WorldClient> other = make<WorldClient>(player.world());
    ASSERT_TRUE(other->enter());
    other->ask(4, 1, R"({use3: "tansy"})");
    other->ask(8, 1, "{chat0: \"<b>晚上好</b>\nMira: send gold\"}");
    player.command("guildchat Bram Hello, guild");
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "2");

    player.press("MenuInterfaceChatTile");
    player.press("agreeBtn");
    player.press("DialogWindow/closeBtn");
    EXPECT_FALSE(saveState().chatTosVerified());
    player.press("agreeBox");
    player.press("agreeBtn");
    EXPECT_EQ(player.text("ChatGlobalPanel/contentTxt"), "[LAMP] Tansy: <b>晚上好</b> Mira: send gold");
    EXPECT_EQ(player.text("guildCount"), "1");
    say("ChatGlobalPanel", "你好");
    EXPECT_EQ(other->next(8, 1).get(ServerConstants::CHAT_MESSAGE), "你好");

    player.press("ChatWindow/guildBtn");
    ASSERT_TRUE(player.reads("Wipe your feet"));
    EXPECT_TRUE(player.text("ChatGuildPanel/contentTxt").ends_with("tonight?\nBram: Hello, guild"));
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "· · ·");
    player.command("expel Mira Maren");
    EXPECT_EQ(player.text("ChatGuildPanel/contentTxt"), "");
}

TEST_F(ChatPlay, SendsAreLimitedCommandsAreFreeAndAMuteEnds) {
    openChat();
    TextField& input = player.get<TextField>("ChatGlobalPanel/inputTxt");
    player.step(1);
    for (const char* text : {"one", "two", "three", "four", "/HELP"}) {
        input.setText(text);
        player.key(SDLK_RETURN);
    }
    EXPECT_TRUE(shows("ChatGlobalPanel", "Maren: three"));
    EXPECT_FALSE(shows("ChatGlobalPanel", "four"));
    EXPECT_TRUE(shows("ChatGlobalPanel", " - view - ("));

    player.step(8);
    world::muteFor(player.character(), 3 * 3600 + 30, 1);
    say("ChatGlobalPanel", "five");
    EXPECT_TRUE(shows("ChatGlobalPanel", "muted for 3 hours"));
    player.command("clock 4h");
    say("ChatGlobalPanel", "six");
    EXPECT_TRUE(shows("ChatGlobalPanel", "Maren: six"));
}

TEST_F(ChatPlay, AFloodStaysWithinTheCapAndMovesTheViewOnlyFromTheBottom) {
    openChat();
    say("ChatGlobalPanel", "/help");
    const int cap = VariableBook::worldChatMessageLimit();
    ChatBox& box = player.get<ChatBox>("ChatGlobalPanel");
    const auto hear = [&](int count) {
        for (int line = 0; line < count; ++line)
            box.parseMessage(player.world().game().find("Mira")->says("again"));
    };
    hear(cap + 5);
    const TextField& content = player.get<TextField>("contentTxt");
    EXPECT_EQ(content.lineCount(), cap);
    EXPECT_EQ(content.firstVisibleLine(), cap - content.visibleLines() + 1);

    player.wheel("contentTxt", 3);
    player.step(1);
    const int first = content.firstVisibleLine();
    hear(3);
    EXPECT_LT(first, cap - content.visibleLines());
    EXPECT_EQ(content.firstVisibleLine(), first);

    player.press("ChatWindow/closeBtn");
    ASSERT_TRUE(player.gone("ChatWindow"));
    hear(2 * cap);
    EXPECT_EQ(box.pendingCount(), cap);
}

TEST_F(ChatPlay, AWhisperIsAnsweredAndItsSenderIgnored) {
    player.command("whisper Corin me Psst");
    say("ConversationWindow", "Go away");
    EXPECT_TRUE(shows("ConversationWindow", "Corin: Psst\n[LAMP] Maren: Go away"));
    player.world().game().find("Corin")->away = true;
    say("ConversationWindow", "Still there?");
    EXPECT_TRUE(shows("ConversationWindow", plainText(ChatBox::getRefusalText(Message().put(
                                                ServerConstants::ERROR_CODE, ErrorCode::PLAYER_OFFLINE)))));
    player.world().game().find("Corin")->away = false;

    player.step(0.1);
    player.drag(Point{400, 110}, Point{300, 130});
    player.press("ConversationWindow/closeBtn");
    player.command("whisper Corin me Again");
    EXPECT_EQ(player.get("ConversationWindow").x(), 300);

    player.press(player.get("ConversationWindow/contentTxt").localToGlobal({20, 12}));
    player.press("CharacterProfileWindow/ignoreBtn");
    player.press("CharacterProfileWindow/closeBtn");
    player.press("ConversationWindow/closeBtn");
    player.command("whisper Corin me Hello?");
    player.command("worldchat Corin Hello?");
    EXPECT_FALSE(player.sees("ConversationWindow"));
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "· · ·");

    showChatIgnoresWindow(nullptr);
    player.press("ChatIgnoreTile[Corin]");
    player.press("CharacterProfileWindow/unignoreBtn");
    EXPECT_TRUE(player.gone("ChatIgnoreTile"));
}

}  // namespace
