// The native extension of the desktop game store. This base stands for a machine on which Steam does not run.
#pragma once

#include <cstdint>
#include <string>

#include "runtime/base/EventDispatcher.h"

// An asynchronous result of the extension.
class SteamworksEvent : public Event {
public:
    static constexpr EventType<SteamworksEvent> RESPONSE{"steamResponse"};
    static constexpr int RESULT_OK = 1, RESULT_FAIL = 2;

    enum Kind : int {
        AUTH_TICKET,
        OVERLAY_ACTIVATED,
        MICRO_TXN_AUTHORIZATION,
        // The game has no use for the rest.
        STATS,
        ACHIEVEMENT,
        GLOBAL_STATS,
        LEADERBOARD,
        WORKSHOP,
        DLC_INSTALLED,
        TICKET_VALIDATION,
        KIND_COUNT
    };

    SteamworksEvent(int kind, int result) : Event(RESPONSE), kind(kind), result(result) {}

    const int kind, result;
};

class Steamworks : public EventDispatcher {
public:
    using TicketHandle = std::uint32_t;
    static constexpr TicketHandle INVALID_TICKET = 0;

    // Returns whether the extension has started.
    virtual bool init() { return false; }
    virtual bool isReady() const { return false; }
    virtual std::uint32_t getAppID() const { return 0; }
    virtual std::string getUserID() const { return "0"; }
    virtual std::string getPersonaName() const { return {}; }

    // Writes a new ticket into `bytes`. It is valid once an AUTH_TICKET result has confirmed its handle.
    virtual TicketHandle getAuthSessionTicket(std::string& /*bytes*/) { return INVALID_TICKET; }
    // The handle that the last AUTH_TICKET result was about.
    virtual TicketHandle getAuthSessionTicketResult() const { return INVALID_TICKET; }

    virtual void setAchievement(const std::string& /*id*/) {}
    virtual void setStatInt(const std::string& /*name*/, int /*value*/) {}
};
