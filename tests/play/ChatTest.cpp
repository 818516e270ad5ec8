// The chat: its terms, unread lines, limits, private conversations and ignoring.
#include <gtest/gtest.h>

#include "Steps.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Talk.h"
#include "model/language/ErrorMessage.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "server/ChatConstants.h"
#include "server/ErrorCode.h"
#include "server/GuildConstants.h"
#include "tests/play/Town.h"
#include "tests/play/WorldClient.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/chat/ConversationWindow.h"
#include "ui/guild/GuildActions.h"

namespace {

struct ChatPlay : testing::Test {
    // The terms are marked as accepted before the tile is pressed, so the window opens on the chat
    // itself. Tests about the terms press the tile themselves.
    void openChat() {
        saveState().setChatTosVerified(true);
        player.press("MenuInterfaceChatTile");
    }
    // Sends a line the way a player does, with the Return key, then lets a moment pass so that the
    // answer can arrive before the caller looks at the box.
    void say(const std::string& box, const std::string& text) {
        player.type(box + "/inputTxt", text);
        player.key(SDLK_RETURN);
        player.step(0.05);
    }
    // Looks for the words anywhere in the box and hands all its lines to the result, so a failed
    // expectation prints what was really there, whether the words were wanted or unwanted.
    testing::AssertionResult shows(const std::string& box, const std::string& words) {
        const std::string lines = player.text(box + "/contentTxt");
        return testing::AssertionResult(lines.find(words) != std::string::npos) << lines;
    }

    TownPlayer player;
};

TEST_F(ChatPlay, TheTermsComeFirstAndThenASecondClientIsHeard) {
    world::GameServer& server = player.world().game();
    // Ties the platform account "tansy" to the resident Tansy. This comes before the second
    // client's requests, because the first of them enters the game under that account name.
    server.accounts().addPlatform(0, "tansy", *server.find("Tansy"));
    const Ref<WorldClient> other = make<WorldClient>(player.world());
    ASSERT_TRUE(other->enter());
    other->ask(4, 1, R"({use3: "tansy"})");
    // The text carries markup and a line break. The expectation further down shows both made
    // harmless to the layout: the tags appear as typed and the break becomes a space, so one
    // message stays one line and "Mira: send gold" does not look like a line of Mira's.
    other->ask(8, 1, "{chat0: \"<b>晚上好</b>\nMira: send gold\"}");
    player.command("guildchat Bram Hello, guild");
    // One world line and one guild line are now unread, which makes the 2 on the tile. Once the
    // world panel has been read, the guild's 1 is left.
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "2");

    player.press("MenuInterfaceChatTile");
    player.press("agreeBtn");
    // Agreeing without ticking the box brings up a dialog and leaves the terms unaccepted; the
    // second attempt ticks it first.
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
    // The history is loaded only now, while Bram's line had come earlier. It must follow the last
    // loaded line directly, so it is neither lost nor placed before older lines.
    EXPECT_TRUE(player.text("ChatGuildPanel/contentTxt").ends_with("tonight?\nBram: Hello, guild"));
    // The three dots are what the tile shows when nothing is unread.
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "· · ·");
    player.command("expel Mira Maren");
    EXPECT_EQ(player.text("ChatGuildPanel/contentTxt"), "");
}

TEST_F(ChatPlay, SendsAreLimitedCommandsAreFreeAndAMuteEnds) {
    openChat();
    TextField& input = player.get<TextField>("ChatGlobalPanel/inputTxt");
    player.step(1);
    // The lines are entered without any step between them, which is why say() is not used: its
    // pause would let time run on. Three sends pass and the fourth is held back, yet the command
    // after it is still answered, and in capitals too.
    for (const char* text : {"one", "two", "three", "four", "/HELP"}) {
        input.setText(text);
        player.key(SDLK_RETURN);
    }
    EXPECT_TRUE(shows("ChatGlobalPanel", "Maren: three"));
    EXPECT_FALSE(shows("ChatGlobalPanel", "four"));
    EXPECT_TRUE(shows("ChatGlobalPanel", " - view - ("));

    // Lets the limit on sends run out, so that "five" is held back by the mute alone.
    player.step(8);
    // Three hours are 10800 seconds. The extra 30 keep the remaining time above three hours while
    // the line is being sent, so the notice can still speak of 3 hours.
    world::muteFor(player.character(), 3 * 3600 + 30, 1);
    say("ChatGlobalPanel", "five");
    EXPECT_TRUE(shows("ChatGlobalPanel", "muted for 3 hours"));
    // Four hours is more than the whole mute of three hours and 30 seconds, so the next line gets
    // through.
    player.command("clock 4h");
    say("ChatGlobalPanel", "six");
    EXPECT_TRUE(shows("ChatGlobalPanel", "Maren: six"));
}

TEST_F(ChatPlay, AFloodStaysWithinTheCapAndMovesTheViewOnlyFromTheBottom) {
    openChat();
    say("ChatGlobalPanel", "/help");
    const int cap = VariableBook::worldChatMessageLimit();
    ChatBox& box = player.get<ChatBox>("ChatGlobalPanel");
    // Hands messages straight to the box instead of sending them through the game, so the limit on
    // sends does not get in the way of a flood.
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
    // Makes sure the view had really left the bottom, where the first line would be cap - visible
    // + 1. Otherwise the next check would say nothing about a player who is reading older lines.
    EXPECT_LT(first, cap - content.visibleLines());
    EXPECT_EQ(content.firstVisibleLine(), first);

    player.press("ChatWindow/closeBtn");
    ASSERT_TRUE(player.gone("ChatWindow"));
    // The box is still used after its window has gone, so the panel must outlive the window. Twice
    // the cap arrives, and no more than the cap may be kept waiting.
    hear(2 * cap);
    EXPECT_EQ(box.pendingCount(), cap);
}

TEST_F(ChatPlay, AWhisperIsAnsweredAndItsSenderIgnored) {
    player.command("whisper Corin me Psst");
    say("ConversationWindow", "Go away");
    EXPECT_TRUE(shows("ConversationWindow", "Corin: Psst\n[LAMP] Maren: Go away"));
    // While Corin is away, the reply is answered in the conversation with the refusal for an
    // offline player. The expected text is built by the box's own function, so a change of wording
    // does not break the test.
    player.world().game().find("Corin")->away = true;
    say("ConversationWindow", "Still there?");
    EXPECT_TRUE(shows("ConversationWindow", plainText(ChatBox::getRefusalText(Message().put(
                                                ServerConstants::ERROR_CODE, ErrorCode::PLAYER_OFFLINE)))));
    player.world().game().find("Corin")->away = false;

    player.step(0.1);
    // Moves the window by 30 to the right and 20 down. The position has to survive closing: the
    // window opened by the next whisper stands at x = 300 again.
    player.drag(Point{270, 26}, Point{300, 46});
    player.press("ConversationWindow/closeBtn");
    player.command("whisper Corin me Again");
    EXPECT_EQ(player.get("ConversationWindow").x(), 300);

    // Presses a point inside the text near its upper left corner, where the first line names its
    // sender; the name leads to the profile.
    player.press(player.get("ConversationWindow/contentTxt").localToGlobal({20, 12}));
    player.press("CharacterProfileWindow/ignoreBtn");
    player.press("CharacterProfileWindow/closeBtn");
    player.press("ConversationWindow/closeBtn");
    // Once Corin is ignored, neither his whisper nor his world line may leave a trace: no window
    // opens and the tile counts nothing as unread.
    player.command("whisper Corin me Hello?");
    player.command("worldchat Corin Hello?");
    EXPECT_FALSE(player.sees("ConversationWindow"));
    EXPECT_EQ(player.text("MenuInterfaceChatTile/countTxt"), "· · ·");

    showChatIgnoresWindow(nullptr);
    player.press("ChatIgnoreTile[Corin]");
    player.press("CharacterProfileWindow/unignoreBtn");
    EXPECT_TRUE(player.gone("ChatIgnoreTile"));
}

TEST_F(ChatPlay, WhatIsTypedIsCheckedFilteredOrRunAsACommand) {
    openChat();
    // Each typed text is paired with all that the box shows afterwards. A space before the slash
    // turns a command into an ordinary line. Filtered words get one star for each character, not
    // for each byte: "Damn" becomes four stars, and the two Chinese characters, six bytes in
    // UTF-8, become two.
    const std::pair<std::string, std::string> cases[] = {{"   ", lang::CHAT_ERROR_BLANK_MESSAGE()},
                                                         {"/", lang::CHAT_ERROR_COMMAND()},
                                                         {"/dance", lang::CHAT_ERROR_COMMAND()},
                                                         {" /help", "[LAMP] Maren:  /help"},
                                                         {"Damn glass, 混蛋", "[LAMP] Maren: **** glass, **"}};
    for (const auto& [typed, shown] : cases) {
        // Empties the box, so that the comparison of its whole content sees the outcome of this
        // case alone.
        say("ChatGlobalPanel", "/C");
        say("ChatGlobalPanel", typed);
        EXPECT_EQ(player.text("ChatGlobalPanel/contentTxt"), plainText(shown)) << typed;
    }
    saveState().setFilterDisabled(true);
    player.command("worldchat Mira Damn");
    EXPECT_TRUE(shows("ChatGlobalPanel", "Mira: Damn"));

    // The command puts up with two spaces, a name in small letters and further words behind it,
    // and still finds Nell.
    say("ChatGlobalPanel", "/p  nell and more");
    EXPECT_NE(player.text("CharacterProfileWindow").find("Nell"), std::string::npos);
    player.press("CharacterProfileWindow/closeBtn");
}

TEST_F(ChatPlay, TheWorldIsHeardOnTheChosenChannelAndOnlyWhileItIsSwitchedOn) {
    openChat();
    pickOption(player, "channels", "Fireside");
    // Mira's line is sent before Pippa's, so by the time Pippa's is shown, Mira's has been left
    // out and is not merely late.
    player.command("worldchat Mira Buy my fish");
    player.command("worldchat Pippa Warm here");
    EXPECT_FALSE(shows("ChatGlobalPanel", "fish"));
    EXPECT_TRUE(shows("ChatGlobalPanel", "Pippa: Warm here"));

    me().setChatEnabled(false);
    player.command("worldchat Pippa Anybody?");
    EXPECT_FALSE(shows("ChatGlobalPanel", "Anybody?"));
    player.press("ChatWindow/guildBtn");
    ASSERT_TRUE(player.reads("Wipe your feet"));
    player.command("guildchat Bram Still heard");
    // With chat switched off, guild lines still arrive, but whatever the player enters is answered
    // with the notice that chat is disabled, even a command, which the limit on sends lets
    // through.
    say("ChatGuildPanel", "/help");
    EXPECT_TRUE(shows("ChatGuildPanel", "Still heard\n" + plainText(lang::CHAT_ERROR_DISABLED())));
}

TEST_F(ChatPlay, TheGuildsHistoryIsLoadedAgainAfterAFailureAndForANewGuild) {
    openChat();
    // The history is asked for three times: the first request is refused, the second gets no
    // answer, and the third, after the clear, succeeds. Going to the world panel and back is what
    // makes the guild panel ask again.
    player.refuse(GuildCommand::CHAT_LOAD, ErrorCode::NOT_IN_A_GUILD);
    player.press("ChatWindow/guildBtn");
    player.press("DialogWindow/closeBtn");
    player.drop(GuildCommand::CHAT_LOAD);
    player.press("ChatWindow/worldBtn");
    player.press("ChatWindow/guildBtn");
    player.command("clear");
    player.press("ChatWindow/worldBtn");
    player.press("ChatWindow/guildBtn");
    ASSERT_TRUE(player.reads("Wipe your feet"));

    player.command("expel Mira me");
    say("ChatGuildPanel", "Hello?");
    EXPECT_TRUE(shows("ChatGuildPanel", plainText(ErrorCode::getErrorMessage(ErrorCode::NOT_IN_A_GUILD))));
    // Corin's line is written before the player joins his guild, so it can reach the panel only
    // through that guild's history. The exact comparison also shows that nothing of the former
    // guild is left.
    player.command("guildchat Corin Before your time");
    player.command("invite Ysolt me");
    doGuildInviteAccept(2);
    ASSERT_TRUE(player.reads("Before your time"));
    EXPECT_EQ(player.text("ChatGuildPanel/contentTxt"), "Corin: Before your time");
    EXPECT_EQ(player.text("ChatGuildPanel/initialsTxt"), "[DUSK]");
}

TEST_F(ChatPlay, WhoeverHasClosedTheChatHearsNothingOfItsLostHistory) {
    openChat();
    player.drop(GuildCommand::CHAT_LOAD);
    player.press("ChatWindow/guildBtn");
    closeWindow(player, "ChatWindow");
    // A lost answer shows itself only by not coming, so the wait has to be long; checked at once,
    // the missing dialog would prove nothing.
    waitLong(player, 31);
    EXPECT_FALSE(player.sees("DialogWindow"));
}

TEST_F(ChatPlay, AWhisperNeitherStopsTheGameNorTakesWhatIsTyped) {
    player.command("whisper Corin me Psst");
    // The conversation opens without taking the focus, so keys still go to the game.
    EXPECT_FALSE(Screen::STAGE().focus());
    town::use(InstanceObjectRef::OBJECT_TYPE_LEADERBOARD);
    ASSERT_TRUE(player.see("LeaderboardWindow/LeaderboardTile", 30));
    player.step(1);
    // Each Escape closes one window: first the leaderboard, opened last, then the conversation
    // beneath it.
    player.key(SDLK_ESCAPE);
    ASSERT_TRUE(player.gone("LeaderboardWindow"));
    player.key(SDLK_ESCAPE);
    ASSERT_TRUE(player.gone("ConversationWindow"));

    openChat();
    // No box is named from here on, so the text goes wherever the focus is. "hel" and "lo" make
    // "hello" only if the whisper in between leaves the focus alone.
    player.type("hel");
    player.command("whisper Corin me Psst");
    player.type("lo");
    player.press("ChatGlobalPanel/sendBtn");
    EXPECT_TRUE(shows("ChatGlobalPanel", "Maren: hello"));
    // Each panel keeps an input of its own, and the focus moves along with the panel: "mates"
    // stands alone in the guild's input, without the "guild" typed before.
    player.type("guild");
    player.press("ChatWindow/guildBtn");
    player.type("mates");
    EXPECT_EQ(player.text("ChatGuildPanel/inputTxt"), "mates");
    player.press("MenuInterfaceChatTile");
    ASSERT_TRUE(player.gone("ChatWindow"));

    player.press("ConversationWindow/inputTxt");
    player.key(SDLK_ESCAPE);
    EXPECT_TRUE(player.gone("ConversationWindow"));
}

TEST_F(ChatPlay, ThePlayerTypesOnWhenNothingCoversTheChatAnyMore) {
    openChat();
    // Both the list of channels and the profile cover the chat for a while. Nothing is pressed
    // afterwards to focus the input, so typing works only if the focus comes back by itself.
    pickOption(player, "channels", "Fireside");
    player.type("hel");
    showPlayer(player.world().game().find("Mira")->id());
    player.press("CharacterProfileWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterProfileWindow"));
    player.type("lo");
    EXPECT_EQ(player.text("ChatGlobalPanel/inputTxt"), "hello");
}

TEST(ModeratorsChat, WhatANoticeHasOpenedMakesWayForTheConversation) {
    TownPlayer player({.parameters = {{"userID", "moderator"}}});
    player.command("whisper Mira me Psst");
    // The two ways from a profile to the conversation: directly, or through the moderator's
    // window.
    const std::vector<std::string> ways[] = {{"CharacterProfileWindow/chatBtn"},
                                             {"CharacterProfileWindow/moderatorBtn", "ChatPlayerWindow/messageBtn"}};
    for (const std::vector<std::string>& buttons : ways) {
        player.command("challenge Mira me");
        player.press("GameNotification/rightBtn");
        for (const std::string& button : buttons)
            player.press(button);
        // The conversation's input can be reached only when no window that blocks the game is left
        // over it. The last button is printed to tell which way failed.
        EXPECT_TRUE(player.until([] { return !DialogManager::blocksGame(); })) << buttons.back();
        player.press("ConversationWindow/inputTxt");
    }
}

TEST_F(ChatPlay, EachPartnerHasOneWindowWhichOutlastsTheScene) {
    for (const char* line : {"whisper Corin me One", "whisper Mira me Two", "whisper Corin me Three"})
        player.command(line);
    // Corin's second whisper joins his first, so three whispers make two windows.
    EXPECT_EQ(player.count("ConversationWindow"), 2);
    player.step(0.1);
    player.drag(Point{300, 26}, Point{300, 479});
    // The y value is that of the window's middle, with 134 as half its height. At 480 + 134 - 25 =
    // 589 the upper edge lies at 455, so 25 of the 480 remain visible and can be grabbed. After
    // the resize the middle is at 346 and the lower edge exactly at 480.
    EXPECT_EQ(player.get("ConversationWindow[Mira]").y(), 480 + 134 - 25) << "its upper edge stays in reach";
    player.application().setWindowSize(1000, 480);
    player.step(0.1);
    EXPECT_EQ(player.get("ConversationWindow[Mira]").y(), 480 - 134) << "a resize brings it back as a whole";

    player.command("battle me zone frogs 2 0.5");
    ASSERT_TRUE(player.see("Battle"));
    EXPECT_EQ(player.count("ConversationWindow"), 2);
    EXPECT_TRUE(shows("ConversationWindow[Corin]", "One\n[DUSK] Corin: Three"));
}

TEST(ChatOnAPhone, AWhisperDoesNotBringTheKeyboardBack) {
    TownPlayer player({.platform = 1});
    saveState().setChatTosVerified(true);
    player.press("MenuInterfaceChatTile");
    ASSERT_TRUE(player.until([] { return Screen::STAGE().focus(); }));
    // A press beside the input takes the focus away, and with it the keyboard. The whisper must
    // not bring either back.
    player.press(Point{400, 60});
    player.command("whisper Mira me Psst");
    EXPECT_FALSE(Screen::STAGE().focus());
}

TEST(ChatOnAPhone, ASwipeScrollsTheLinesAndTheBackKeyClosesTheWindow) {
    TownPlayer player({.platform = 1});
    // Enough lines to overflow the box, since otherwise there would be nothing to scroll.
    for (int line = 0; line < 30; ++line)
        player.command("worldchat Mira Again");
    saveState().setChatTosVerified(true);
    player.press("MenuInterfaceChatTile");
    const TextField& content = player.get<TextField>("ChatGlobalPanel/contentTxt");
    player.step(1);
    const int first = content.firstVisibleLine();
    // Dragging down by 100 pulls older lines into view, so the first visible line gets a smaller
    // number.
    player.drag(Point{500, 150}, Point{500, 250});
    EXPECT_LT(content.firstVisibleLine(), first);
    player.key(SDLK_AC_BACK);
    EXPECT_TRUE(player.gone("ChatWindow"));
}

TEST(ResidentTalk, AnAnswerIsInThePlayersLanguage) {
    for (const std::string language : {"en", "zh"}) {
        // A new town for each language, gone before the next one is made.
        TownPlayer player({.language = language});
        player.command("whisper me Corin Hello");
        player.command("clock 1s");
        const std::string label = "Corin: ";
        ASSERT_TRUE(player.reads(label));
        const std::string lines = player.text("ConversationWindow/contentTxt");
        // Looks at the first byte of the last answer. Latin letters lie below 0x80, while every
        // byte of a Chinese character in UTF-8 is 0x80 or above. The cast matters: where char is
        // signed, such bytes are negative and would pass as Latin.
        const bool latin = static_cast<unsigned char>(lines.at(lines.rfind(label) + label.size())) < 0x80;
        EXPECT_EQ(latin, language == "en") << lines;
    }
}

}  // namespace
