/*
 * Sends every request in a table over a connection to a local test server, and compares the text
 * of what arrives with the expected text. The rows pair a function that sends with the message it
 * must produce, and one loop runs them all over a single login. The comparison is textual, so
 * field names, number types, defaults and the order of the fields all count. In each row the
 * request's own fields come first, then its action and its family.
 */
#include <gtest/gtest.h>

#include "dalcs/AdminDALC.h"
#include "dalcs/BattleDALC.h"
#include "dalcs/BrawlDALC.h"
#include "dalcs/CharacterDALC.h"
#include "dalcs/ChatDALC.h"
#include "dalcs/FishingDALC.h"
#include "dalcs/FriendDALC.h"
#include "dalcs/GameDALC.h"
#include "dalcs/GuildDALC.h"
#include "dalcs/GvEDALC.h"
#include "dalcs/GvGDALC.h"
#include "dalcs/LeaderboardDALC.h"
#include "dalcs/MerchantDALC.h"
#include "dalcs/PvPDALC.h"
#include "dalcs/RunDALC.h"
#include "tests/unit/extensions/TestServer.h"

namespace {

// The senders that take a team need no more of its members than a toMessage that writes their
// fields.
struct Teammate {
    int id, type;
    void toMessage(Message& message) const { message.put(wire::TEAMMATE_ID, id).put(wire::TEAMMATE_TYPE, type); }
};
// The ids are not in ascending order, so a sender that sorted them would be noticed. An empty team
// must still be sent, as [].
const std::vector<Teammate> TEAM{{12, 1}, {7, 2}}, NOBODY;

// A plain function pointer, so the lambdas capture nothing. Sending has to wait until the loop has
// connected, which is why the rows hold functions and not requests.
const struct {
    Ref<Request> (*send)();
    const char* message;
} CASES[] = {
    {[] { return GameDALC::doIdleResponse(); }, "{act0: 12, dal0: 0}"},
    {[] { return GameDALC::doEnterInstance(3); }, "{ins0: 3, ins4: true, act0: 2, dal0: 0}"},
    {[] { return GameDALC::doEnterRaid(3, 1, NOBODY); }, "{rai0: 3, zon1: 1, tmts0: [], act0: 6, dal0: 0}"},
    {[] { return FriendDALC::doSendRequestByID(5); }, "{cha1: 5, act0: 1, dal0: 3}"},
    {[] { return FriendDALC::doSendRequestByName("Wren"); }, "{cha2: \"Wren\", act0: 1, dal0: 3}"},
    {[] { return PvPDALC::doEventBattle(4, TEAM); },
     "{cha1: 4, tmts0: [{tmts1: 12, tmts2: 1}, {tmts1: 7, tmts2: 2}], act0: 2, dal0: 5}"},
    {[] { return GvGDALC::doEventEnter(-1); }, "{curr3: -1, act7: false, act0: 0, dal0: 13}"},
    {[] { return GvEDALC::doEventEnter(2, 3, -1, NOBODY, true); },
     "{zon1: 2, eve11: 3, curr3: -1, act7: true, tmts0: [], act0: 0, dal0: 17}"},
    {[] { return GauntletDALC::doEventStats(4); }, "{eve0: 4, act0: 1, dal0: 12}"},
    {[] { return LeaderboardDALC::doGetEvent(1, 12); }, "{eve9: 1, eve0: 12, lea1: 0, act0: 2, dal0: 6}"},
    {[] { return FishingDALC::doItemPurchase(9); }, "{ite0: 9, ite2: 1, act0: 3, dal0: 16}"},
    {[] { return MerchantDALC::doItemPurchase(5, 4, 2, 300); },
     "{ite0: 5, ite1: 4, ite2: 1, curr0: 2, curr2: 300, act0: 1, dal0: 7}"},
    {[] { return ChatDALC::doChatMessage("hi"); }, "{chat0: \"hi\", act0: 1, dal0: 8}"},
    {[] { return ChatDALC::doMute(5, 60, 1, ""); }, "{cha1: 5, cha38: 60, cha39: 1, chat6: \"\", act0: 5, dal0: 8}"},
    {[] { return GuildDALC::doList(); }, "{gui2: \"\", act0: 31, dal0: 9}"},
    {[] {
         // The zeros are sent as well, so that the four numbers keep their positions.
         return BrawlDALC::doOrder({4, 0, 9, 0});
     },
     "{bra6: [4, 0, 9, 0], act0: 10, dal0: 15}"},
    {[] { return BrawlDALC::doInvite(0, "Wren"); }, "{cha1: 0, cha2: \"Wren\", act0: 12, dal0: 15}"},
    {[] { return BrawlDALC::doCreate(1, 2, 3, TEAM[0]); },
     "{bra2: 1, bra3: 2, bra4: 3, tmts1: 12, tmts2: 1, act0: 0, dal0: 15}"},
    {[] { return CharacterDALC::doSaveTeam(TEAM[0]); }, "{tmts1: 12, tmts2: 1, act0: 12, dal0: 1}"},
    {[] { return BattleDALC::doAbility(3); }, "{bat22: 3, act0: 2, dal0: 10}"},
    {[] { return BattleDALC::doAbility(3, 0); }, "{bat22: 3, bat7: 0, act0: 2, dal0: 10}"},
    {[] { return CharacterDALC::doGetProfile(4); }, "{cha1: 4, act0: 9, dal0: 1}"},
    {[] { return CharacterDALC::doEnchantEquip(2); }, "{ench9: 2, ench1: -1L, act0: 30, dal0: 1}"},
    {[] {
         return CharacterDALC::doSaveTutorial({true, false});
     },
     "{cha11: [true, false], act0: 2, dal0: 1}"},
    {[] { return AdminDALC::doCharacterSearch({.userID = "u"}); }, "{cha1: 0, use3: \"u\", act0: 15, dal0: 2}"},
    {[] { return AdminDALC::doCharacterAdjustItems(4, NOBODY, TEAM); },
     "{cha1: 4, ite5: {ite3: [{tmts1: 12, tmts2: 1}, {tmts1: 7, tmts2: 2}]}, act0: 19, dal0: 2}"},
    {[] { return AdminDALC::doShutdown(true); }, "{serv10: true, not2: false, act0: 30, dal0: 2}"},
};

TEST(DALC, WritesWhatTheServerReads) {
    // The connection is static, so it is put back to its start here and again after the loop,
    // before the server goes.
    ServerExtension::init();
    Ref<TestServer> server = make<TestServer>();
    ASSERT_TRUE(server->enter());
    for (const auto& [send, message] : CASES) {
        // The server appends to this text, and the wait below ends as soon as it is not empty.
        // Without clearing it, the previous row's message would end the wait at once.
        server->heard.clear();
        // The returned request is dropped immediately, and the message must go out all the same.
        send();
        EXPECT_TRUE(server->comes([&] { return !server->heard.empty(); }));
        EXPECT_EQ(server->heard, message);
    }
    ServerExtension::init();
}

}  // namespace
