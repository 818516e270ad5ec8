// A flood in the open chat: what a line costs after thousands of others, beside its cost when the box has just filled.
#include <fmt/format.h>

#include "bench/Compare.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "runtime/platform/Log.h"
#include "server/ChatConstants.h"
#include "tools/player/Player.h"
#include "ui/chat/ChatBox.h"

int main() {
    constexpr int FLOOD = 2000, MEASURED = 50, ROUNDS = 5, SENDER = 1;
    setLogSink([](const std::string&) {});
    TownPlayer player;
    saveState().setChatTosVerified(true);
    player.press("MenuInterfaceChatTile");
    ChatBox& box = player.get<ChatBox>("ChatGlobalPanel");
    // Counts on through all rounds, so no two lines have the same text and none can profit from an
    // earlier one.
    int number = 10'000;
    const auto hear = [&](int lines) {
        for (int line = 0; line < lines; ++line)
            box.parseMessage(
                Message()
                    .put(ServerConstants::CHARACTER_ID, SENDER)
                    .put(ServerConstants::CHARACTER_NAME, "Mira")
                    .put(ServerConstants::CHAT_MESSAGE, fmt::format("Selling {} carp, 今晚八点镇门口见", ++number)));
    };
    // Clearing first gives each round the same start. The lines before the measured ones are not
    // timed, and the time of the 50 that follow is divided by 50.
    const auto lineAfter = [&](int lines) {
        box.clearChat();
        hear(lines);
        return processorTimeOf([&] { hear(MEASURED); }) / MEASURED;
    };
    // A ratio near 1 means that a line costs the same however many came before it.
    compare(
        ROUNDS, [&] { return lineAfter(FLOOD); }, [&] { return lineAfter(VariableBook::worldChatMessageLimit()); })
        .print("chat");
}
