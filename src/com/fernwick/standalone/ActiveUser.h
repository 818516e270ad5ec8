// The publisher user of this machine. A Steam ticket signs the user in with the publisher's web service; the record
// is cached, so that the user is known at the next start before any answer.
#pragma once

#include <nlohmann/json.hpp>

#include "com/Json.h"
#include "runtime/base/Object.h"

struct HttpResponse;

namespace fernwick {

class StandaloneInternal;

class ActiveUser : public Object {
public:
    static constexpr const char* USER_PROPS_CACHE = "fernwick_user_properties_cache";
    static constexpr double FIRST_POLL_TIME = 500, MAX_POLL_TIME = 60000;

    explicit ActiveUser(StandaloneInternal& internal) : _internal(&internal) {}

    // 0 for a guest.
    std::int64_t userID() const { return asNumber(jsonMember(_record, "user_id")); }
    std::string username() const { return asText(jsonMember(_record, "username"), "Guest"); }
    std::string gameAuthToken() const {
        return asText(jsonMember(_record, "game_auth_token"), "Guest_Game_Auth_Token");
    }
    bool hasFernPlus() const { return asFlag(jsonMember(_record, "premium")); }
    static std::string steamPersonaName();

    // Asks the service to create a sign-in, and polls for its result. A ticket that is already under way is ignored.
    void authenticateSteam(const std::string& steamId, const std::string& ticketHex);

private:
    void created() override;
    void readCache();
    void onSession(const HttpResponse& response);
    void poll(const std::string& address, double delay);
    void onPoll(const HttpResponse& response, const std::string& address, double delay);
    void store(Json record);
    void fail(const std::string& reason);

    // The owner of this object.
    StandaloneInternal* const _internal;
    Json _record = Json::object();
    std::string _pendingTicket;
};

}  // namespace fernwick
