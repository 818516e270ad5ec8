#include "extensions/ServerExtension.h"

#include <openssl/evp.h>

#include "dalcs/RequestFamily.h"
#include "extensions/MessageLog.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Settings.h"
#include "runtime/platform/Log.h"
#include "runtime/text/Hex.h"
#include "runtime/time/Timer.h"
#include "server/UserConstants.h"

namespace {

struct Server : EventDispatcher {
    Ref<MessageConnection> client;
    std::string instanceID;
    // Ten minutes, over which the players' requests for a new day are spread.
    const Ref<Timer> dayPoll = make<Timer>(600000);
    std::int64_t day = 0;
    // Has no length until a character has entered the game.
    const Ref<Timer> idle = make<Timer>(0, 1), idleDisconnect = make<Timer>(0, 1);

    void created() override {
        dayPoll->addEventListener(Timer::TIMER, this, &Server::onDayPoll);
        idle->addEventListener(Timer::TIMER, this, &Server::onIdle);
        idleDisconnect->addEventListener(Timer::TIMER, this, &Server::onNobodyThere);
        replaceClient();
    }

    void replaceClient() {
        if (client) {
            client->disconnect();
            cancelCallbacks(client.get());
        }
        client = make<MessageConnection>();
        client->addEventListener(ConnectionEvent::EXTENSION_RESPONSE, this, &Server::onResponse);
        client->addEventListener(ConnectionEvent::CONNECTION_LOST, this, &Server::onLost);
    }

    void close(const Disconnect& reason) {
        idle->stop();
        idleDisconnect->stop();
        RequestFamily::dropRequests();
        dispatchEvent(ServerEvent(ServerEvent::CLOSE, reason));
    }

    void onLost() { close({}); }
    void onNobodyThere() { ServerExtension::disconnect(); }
    void onIdle() { dispatchEvent(ServerEvent(ServerEvent::IDLE)); }

    // Ten seconds late, in case the server's own clock is behind.
    void onDayPoll() {
        const std::int64_t today = ServerClock::dayOf(ServerClock::getDate() - 10000);
        if (std::exchange(day, today) != today)
            dispatchEvent(ServerEvent(ServerEvent::DAY_CHANGE));
    }

    void onResponse(const ConnectionEvent& event) {
        trace("answer: " + describe(event.name(), event.message()));
        const int family = event.message().get(ServerConstants::DALC_ID, -1);
        if (event.name() == ServerExtensions::SERVER_EXTENSION && family >= 0 && family < FAMILY_COUNT)
            RequestFamily::of(Family(family)).parse(event.message());
    }
};

Ref<Server>& server() {
    // Never destroyed: objects may still use it during static destruction.
    static Ref<Server>& only = *new Ref<Server>(make<Server>());
    return only;
}

void restart(Timer& timer) {
    timer.reset();
    if (timer.delay() > 0)
        timer.start();
}

void startFirst(Timer& timer, double milliseconds) {
    if (timer.delay() == 0)
        timer.setDelay(milliseconds);
    restart(timer);
}

}  // namespace

void ServerExtension::init() {
    RequestFamily::dropRequests();
    server()->client->disconnect();
    server() = make<Server>();
}

EventDispatcher& ServerExtension::DISPATCHER() {
    return *server();
}

MessageConnection& ServerExtension::client() {
    return *server()->client;
}

void ServerExtension::login() {
    restart(*server()->idle);
    client().login(ServerZones::SERVER, Message().put(ServerConstants::USER_LANGUAGE, AppInfo::getLanguage()));
}

void ServerExtension::disconnect(const Disconnect& reason) {
    server()->replaceClient();
    server()->close(reason);
}

void ServerExtension::send(const Message& message, int room, const std::string& extension, bool idleTimer) {
    if (idleTimer)
        restart(*server()->idle);
    trace("request: " + describe(extension, message));
    client().send(extension, message, room);
}

const std::string& ServerExtension::serverInstanceID() {
    return server()->instanceID;
}

void ServerExtension::setServerInstanceID(const std::string& id) {
    server()->instanceID = id;
}

void ServerExtension::setDate(std::int64_t date) {
    ServerClock::setDate(date);
    server()->day = today();
    restart(*server()->dayPoll);
}

void ServerExtension::startIdleTimer(double milliseconds) {
    startFirst(*server()->idle, milliseconds);
}

void ServerExtension::startIdleDisconnectTimer(double milliseconds) {
    startFirst(*server()->idleDisconnect, milliseconds);
}

void ServerExtension::stopIdleDisconnectTimer() {
    server()->idleDisconnect->stop();
}

std::string ServerExtension::generateHash(const std::string& text) {
    const std::string salted = text + settings("server")["salt"].text();
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    EVP_Digest(salted.data(), salted.size(), reinterpret_cast<unsigned char*>(digest.data()), &size, EVP_md5(),
               nullptr);
    digest.resize(size);
    return Util::bytesToHex(digest);
}
