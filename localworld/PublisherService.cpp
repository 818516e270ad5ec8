#include "localworld/PublisherService.h"

#include <nlohmann/json.hpp>

namespace {

const std::string SESSIONS = "fernwick/sync/api/steam/v1/sessions";

// The same for one Steam user in every run, and never 0.
std::uint32_t userIDOf(const std::string& steamID) {
    std::uint32_t id = 0;
    for (const unsigned char letter : steamID)
        id = (id * 31 + letter) % 9'000'000;
    return id + 1'000'000;
}

}  // namespace

void PublisherService::serve(WebServer& web) {
    web.setRoute(SESSIONS, [this, address = web.address()](const std::string& rest, const WebServer::Fields& form) {
        const std::lock_guard lock(_mutex);
        return rest.empty() ? open(address, form) : poll(rest.substr(1));
    });
    web.setFile("fernwick/www/steam", "The publisher's page for Steam users.\n");
}

WebServer::Answer PublisherService::open(const std::string& address, WebServer::Fields form) {
    if (form["steam_id"].empty() || form["auth_ticket"].empty() || form["game_id"].empty())
        return {400, "{}"};
    const std::string id = std::to_string(++sessions);
    _sessions[id] = {form["steam_id"], form["persona"], pendingPolls};
    return {202, nlohmann::json{{"uri", address + SESSIONS + "/" + id}}.dump()};
}

WebServer::Answer PublisherService::poll(const std::string& id) {
    ++polls;
    const auto found = _sessions.find(id);
    if (found == _sessions.end())
        return {404, "{}"};
    if (found->second.pendingPolls-- > 0)
        return {202, "{}"};
    const Session session = _sessions.extract(found).mapped();
    const std::uint32_t userID = userIDOf(session.steamID);
    const nlohmann::json record = {{"user_id", userID},
                                   {"username", session.persona},
                                   {"game_auth_token", fmt::format("local-{}", userID)},
                                   {"premium", false},
                                   {"site_visitor_uid", fmt::format("visitor-{}", userID)}};
    return {200, record.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)};
}
