/*
 * Issues numbered tickets at once and reports on them later through events, as the outcome
 * decides.
 */
#include "ui/platform/local/LocalSteamworks.h"

Steamworks::TicketHandle LocalSteamworks::getAuthSessionTicket(std::string& bytes) {
    record("getAuthSessionTicket");
    const TicketHandle handle = ++_issued;
    bytes = fmt::format("ticket {}", handle);
    answer(this, [=, this](Outcome result) {
        // Set before the event goes out, so that a listener can compare
        // getAuthSessionTicketResult() with its own handle. A failed ticket is named too.
        _answered = handle;
        report(SteamworksEvent::AUTH_TICKET, result == SUCCEED);
    });
    return handle;
}

void LocalSteamworks::report(SteamworksEvent::Kind kind, bool ok) {
    dispatchEvent(SteamworksEvent(kind, ok ? SteamworksEvent::RESULT_OK : SteamworksEvent::RESULT_FAIL));
}
