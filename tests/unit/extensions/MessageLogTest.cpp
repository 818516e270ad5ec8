/*
 * Checks that a message is described by the name of its command and by its numbers and flags,
 * while strings and bytes are left out.
 */
#include "extensions/MessageLog.h"

#include <gtest/gtest.h>

#include "runtime/net/MessageText.h"
#include "server/ServerNames.h"

namespace {

TEST(MessageLog, NamesTheCommandAndShowsNoText) {
    const auto told = [](const char* extension, const char* message) {
        return describe(extension, messageFromText(message).value());
    };
    using namespace ServerExtensions;
    EXPECT_EQ(told(SERVER_EXTENSION, R"({act0: 2, cha3: "wick@lampwick.org", dal0: 4, use1: "Moth", use5: true})"),
              "UserCommand::LOGIN_EMAIL {act0: 2, dal0: 4, use5: true}");
    // A number without a name keeps its family, as (GvECommand)17. The list is dropped whole
    // because there is text inside it, whereas the list of numbers below stays.
    EXPECT_EQ(told(SERVER_EXTENSION, R"({act0: 17, dal0: 17, ite3: [{use4: "Moth"}], use1: <4d 6f 74 68>})"),
              "(GvECommand)17 {act0: 17, dal0: 17}");
    EXPECT_EQ(told(DUNGEON_EXTENSION, "{act0: 5, dun1: [0, 1]}"),
              "DungeonAction::OBJECT_ACTIVATE {act0: 5, dun1: [0, 1]}");
    EXPECT_EQ(told(SERVER_EXTENSION, "{act0: 99}"), "? {act0: 99}");
}

}  // namespace
