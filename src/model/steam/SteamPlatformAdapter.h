// The game's and the publisher SDK's way to Steam: the user, authentication tickets, and SteamPlatformEvents.
#pragma once

#include <map>

#include "com/fernwick/standalone/ISteamAdapter.h"
#include "events/steam/SteamPlatformEvent.h"
#include "model/steam/Steamworks.h"

class SteamPlatformAdapter : public EventDispatcher, public fernwick::ISteamAdapter {
public:
    // Starts the extension.
    explicit SteamPlatformAdapter(Ref<Steamworks> steamworks);

    bool initialized() const override { return _appID > 0; }
    std::string personaName() const override { return _steamworks->getPersonaName(); }
    std::string steamID() const override { return _steamworks->getUserID(); }
    // Requests may overlap: each is answered with its own ticket.
    void getAuthSessionTicket(Object* owner, TicketCallback callback) override;
    Steamworks& steamworks() const { return *_steamworks; }

private:
    struct TicketRequest {
        std::string ticket;
        Tie owner;
        TicketCallback callback;
    };

    void onResponse(const SteamworksEvent& event);
    void onTicket(bool valid);

    const Ref<Steamworks> _steamworks;
    std::uint32_t _appID = 0;
    std::map<Steamworks::TicketHandle, TicketRequest> _requests;
};

// Returns null on every platform but Steam, and in the first moments after the start.
SteamPlatformAdapter* steamAPI();
