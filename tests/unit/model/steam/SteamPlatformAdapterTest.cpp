/*
 * Asks for session tickets in several situations and checks that each request gets one answer, an
 * empty text if there is no ticket, and that a cancelled one gets none.
 */
#include "model/steam/SteamPlatformAdapter.h"

#include <gtest/gtest.h>

#include "runtime/time/RunClock.h"
#include "ui/platform/local/LocalSteamworks.h"

namespace {

TEST(SteamPlatformAdapterTest, EveryTicketRequestIsAnsweredOnce) {
    RunClock::step(0);
    const auto steam = make<LocalSteamworks>();
    const auto adapter = make<SteamPlatformAdapter>(steam);
    const auto withoutSteam = make<SteamPlatformAdapter>(make<Steamworks>());
    const auto gone = make<Object>();
    std::vector<std::string> tickets;
    const auto keep = [&](const std::string& ticket) { tickets.push_back(ticket); };

    withoutSteam->getAuthSessionTicket(adapter.get(), keep);
    adapter->getAuthSessionTicket(gone.get(), keep);
    // Cancelled before the clock moves, so this request adds nothing to the list.
    cancelCallbacks(gone.get());
    steam->outcome = LocalKit::FAIL;
    adapter->getAuthSessionTicket(adapter.get(), keep);
    steam->outcome = LocalKit::SUCCEED;
    adapter->getAuthSessionTicket(adapter.get(), keep);
    adapter->getAuthSessionTicket(adapter.get(), keep);
    RunClock::step(1000);
    Timers::run();
    // All requests are answered by now, so one more event must not call keep again.
    steam->report(SteamworksEvent::AUTH_TICKET);

    // The empty texts come from the adapter without Steam and from the failed request. The numbers
    // start at 3 because the cancelled and the failed request were counted too.
    EXPECT_EQ(tickets, (std::vector<std::string>{"", "", "ticket 3", "ticket 4"}));
    RunClock::reset();
}

}  // namespace
