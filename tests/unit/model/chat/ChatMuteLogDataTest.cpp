/*
 * Checks how packed chat becomes displayable text; both sides are parsed as markup first, so only
 * the meaning of the tags is compared.
 */
#include "model/chat/ChatMuteLogData.h"

#include <gtest/gtest.h>

#include "runtime/storage/Compression.h"
#include "runtime/text/Markup.h"
#include "server/ChatConstants.h"

namespace {

std::string storedChat(const std::string& bytes) {
    return ChatMuteLogData::textFromMessage(Message().put(ServerConstants::CHAT_LOG.as<Bytes>(), Bytes{bytes}));
}

TEST(ChatMuteLogData, StoredChatKeepsOnlyColoursAndLineBreaks) {
    const std::string sent =
        "<a href='event:7,Wat'><font color='#FF8800' size='900'>Wat</font></a>: &lt;br&gt; 灯<br>b";
    EXPECT_EQ(parseHtml(storedChat(compressString(sent))),
              parseHtml("<font color='#FF8800'>Wat</font>: &lt;br&gt; 灯<br>b"));
    EXPECT_EQ(storedChat("not packed"), "");
    // Eight MiB of one letter pack into few bytes, yet give the same empty text as bytes that
    // cannot be unpacked.
    EXPECT_EQ(storedChat(compressString(std::string(8 << 20, 'a'))), "");
}

}  // namespace
