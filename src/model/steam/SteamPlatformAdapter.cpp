/*
 * Starts the Steam extension and turns its results into answers and events. A ticket request waits
 * in _requests under its handle until an AUTH_TICKET result names that handle; then the entry is
 * removed and its callback called. Overlay and purchase results go out as SteamPlatformEvents
 * instead.
 */
#include "model/steam/SteamPlatformAdapter.h"

#include "model/platform/Services.h"
#include "runtime/platform/Log.h"

SteamPlatformAdapter::SteamPlatformAdapter(Ref<Steamworks> steamworks) : _steamworks(std::move(steamworks)) {
    // After a failed start _appID stays 0, so initialized() is false, and no listener is added.
    if (!_steamworks->init())
        return;
    _appID = _steamworks->getAppID();
    _steamworks->addEventListener(SteamworksEvent::RESPONSE, this, &SteamPlatformAdapter::onResponse);
}

void SteamPlatformAdapter::getAuthSessionTicket(Object* owner, TicketCallback callback) {
    std::string ticket;
    const Steamworks::TicketHandle handle = _steamworks->getAuthSessionTicket(ticket);
    // Without a handle no result can be matched to the request, so a timer delivers an empty
    // ticket instead. The callback is not called directly from here.
    if (handle == Steamworks::INVALID_TICKET)
        Timers::after(0, owner, [callback] { callback({}); });
    else
        _requests[handle] = {std::move(ticket), Tie(owner), std::move(callback)};
}

void SteamPlatformAdapter::onResponse(const SteamworksEvent& event) {
    const bool ok = event.result == SteamworksEvent::RESULT_OK;
    if (event.kind == SteamworksEvent::AUTH_TICKET)
        onTicket(ok);
    else if (event.kind == SteamworksEvent::OVERLAY_ACTIVATED)
        dispatchEvent(SteamPlatformEvent(SteamPlatformEvent::OVERLAY_ACTIVATED));
    else if (event.kind == SteamworksEvent::MICRO_TXN_AUTHORIZATION)
        dispatchEvent(SteamPlatformEvent(SteamPlatformEvent::MICRO_TXN_AUTH_RESPONSE, ok));
    else if (event.kind < 0 || event.kind >= SteamworksEvent::KIND_COUNT)
        trace(fmt::format("STEAMresponse type:{} response:{}", event.kind, event.result));
}

void SteamPlatformAdapter::onTicket(bool valid) {
    // The entry leaves the map before its callback runs, so the callback may ask for another
    // ticket. A handle without a request gives an empty node, which is ignored.
    const auto entry = _requests.extract(_steamworks->getAuthSessionTicketResult());
    // If the owner is gone, the answer is dropped. A refused ticket is answered with an empty
    // string.
    if (entry && entry.mapped().owner.holds())
        entry.mapped().callback(valid ? entry.mapped().ticket : "");
}

SteamPlatformAdapter* steamAPI() {
    return services().steamAPI.get();
}
