// What the SDK's standalone back-end needs of Steam.
#pragma once

#include <functional>
#include <string>

class Object;

namespace fernwick {

class ISteamAdapter {
public:
    // Gets the ticket's bytes; none when Steam has refused it or is not running.
    using TicketCallback = std::function<void(const std::string& ticket)>;

    virtual ~ISteamAdapter() = default;
    virtual bool initialized() const = 0;
    virtual std::string personaName() const = 0;
    virtual std::string steamID() const = 0;
    // The callback comes later, and ends with its owner.
    virtual void getAuthSessionTicket(Object* owner, TicketCallback callback) = 0;
};

}  // namespace fernwick
