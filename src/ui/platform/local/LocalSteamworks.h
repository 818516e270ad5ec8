// Steam, on this machine. The outcome decides what becomes of tickets.
#pragma once

#include "model/steam/Steamworks.h"
#include "ui/platform/local/LocalKit.h"

class LocalSteamworks : public Steamworks, public LocalKit {
public:
    bool init() override { return _started = true; }
    bool isReady() const override { return _started; }
    std::uint32_t getAppID() const override { return 1; }
    std::string getUserID() const override { return localUserID(); }
    std::string getPersonaName() const override { return USER_NAME; }
    TicketHandle getAuthSessionTicket(std::string& bytes) override;
    TicketHandle getAuthSessionTicketResult() const override { return _answered; }
    void setAchievement(const std::string& id) override { record("setAchievement", {id}); }
    void setStatInt(const std::string& name, int value) override {
        record("setStatInt", {name, std::to_string(value)});
    }

    // Sends a result, as Steam does when its overlay opens or closes or the player has decided on a purchase.
    void report(SteamworksEvent::Kind kind, bool ok = true);

private:
    bool _started = false;
    TicketHandle _issued = INVALID_TICKET, _answered = INVALID_TICKET;
};
