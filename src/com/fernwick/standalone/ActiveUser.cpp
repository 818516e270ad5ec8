#include "com/fernwick/standalone/ActiveUser.h"

#include "com/fernwick/standalone/StandaloneInternal.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"

namespace fernwick {

namespace {

constexpr std::size_t MAX_ANSWER_BYTES = 1 << 20;

// Earlier versions kept the record in a plain file.
std::optional<std::string> takePlainCache() {
    const std::filesystem::path path = storageFolder() / ActiveUser::USER_PROPS_CACHE;
    const std::optional<std::string> text = readFile(path);
    if (text) {
        CredentialStore::current().write(ActiveUser::USER_PROPS_CACHE, *text);
        std::error_code ignored;
        std::filesystem::remove(path, ignored);
    }
    return text;
}

}  // namespace

// The cache is read in a later turn, when the analytics adapter and the game listen.
void ActiveUser::created() {
    Timers::after(0, this, [this] { readCache(); });
}

std::string ActiveUser::steamPersonaName() {
    const ISteamAdapter* steam = FernwickAPI::settings().steamAdapter;
    return steam ? steam->personaName() : "";
}

void ActiveUser::readCache() {
    std::optional<std::string> text = takePlainCache();
    if (!text)
        text = CredentialStore::current().read(USER_PROPS_CACHE);
    _record = parseRecord(text.value_or(""));
    _internal->dispatchEvent(InternalEvent(InternalEvent::USER_INFO, _record));
    _internal->dispatchEvent(InternalEvent(InternalEvent::ACTIVE_USER_INITIALIZED, Json::object()));
}

void ActiveUser::authenticateSteam(const std::string& steamId, const std::string& ticketHex) {
    if (ticketHex == _pendingTicket)
        return trace("Ignoring duplicate authentication request");
    _pendingTicket = ticketHex;
    Http::send({.url = _internal->getFernwickURL("/api/steam/v1/sessions", "sync"),
                .form = {{"steam_id", steamId},
                         {"auth_ticket", ticketHex},
                         {"game_id", std::to_string(_internal->getGameID())},
                         {"persona", steamPersonaName()}},
                .maxBytes = MAX_ANSWER_BYTES},
               this, [this](const HttpResponse& response) { onSession(response); });
}

void ActiveUser::onSession(const HttpResponse& response) {
    if (response.status == 0)
        return trace("ActiveUser - the Steam authentication request failed");
    if (response.status == 200)
        return;
    const Json answer = parseJSON(response.body);
    if (answer.is_null())
        return trace("ActiveUser - error parsing authenticate steam result");
    const std::string address = asText(jsonMember(answer, "uri"));
    if (_internal->isServiceAddress(address))
        poll(address, FIRST_POLL_TIME);
    else if (!address.empty())
        warn("ActiveUser - refusing to poll an address outside the publisher's service");
}

void ActiveUser::poll(const std::string& address, double delay) {
    Timers::after(delay, this, [=, this] {
        Http::send({.url = address, .bypassCache = true, .maxBytes = MAX_ANSWER_BYTES}, this,
                   [=, this](const HttpResponse& response) { onPoll(response, address, delay); });
    });
}

void ActiveUser::onPoll(const HttpResponse& response, const std::string& address, double delay) {
    if (response.status <= 0 || response.status >= 400)
        return fail("Error polling steam authentication: " + std::to_string(response.status));
    if (response.status != 200) {
        if (2 * delay >= MAX_POLL_TIME)
            return fail("Giving up polling for Steam authentication result");
        return poll(address, 2 * delay);
    }
    Json record = parseJSON(response.body);
    if (!record.is_object())
        return fail("Error parsing steam authentication result");
    store(std::move(record));
}

void ActiveUser::store(Json record) {
    const std::int64_t oldID = userID();
    const std::string oldToken = gameAuthToken();
    _record = std::move(record);
    if (!CredentialStore::current().write(USER_PROPS_CACHE, jsonText(_record)))
        trace("ActiveUser - the user record cannot be cached");
    if (gameAuthToken() != oldToken)
        _internal->api().fireAPIEvent(FERNWICK_EVENT_GAME_AUTH_CHANGED);
    if (userID() != oldID)
        _internal->api().fireAPIEvent(FERNWICK_EVENT_USER_CHANGED);
    trace(fmt::format("Signed in as {} ({})", username(), userID()));
    _pendingTicket.clear();
    _internal->dispatchEvent(InternalEvent(InternalEvent::USER_INFO, _record));
}

void ActiveUser::fail(const std::string& reason) {
    trace(reason);
    _pendingTicket.clear();
}

}  // namespace fernwick
