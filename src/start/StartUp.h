// The way from a running program to the game hub: versions, the choice of a world, the connection to its server, the
// data tables. One step leads to the next; whatever fails ends the attempt, and the player can begin another.
#pragma once

#include <string>

#include "model/language/TextKey.h"
#include "model/server/ServerRef.h"
#include "runtime/net/ConnectionEvent.h"

struct HttpRequest;

class StartUp : public Object {
public:
    // Begins a new attempt. Nothing of an earlier one goes on.
    void start();
    void stop() { cancelCallbacks(this); }

private:
    struct Step {
        // What the loading window says meanwhile. Without a text it stays as it is.
        std::optional<TextKey> text;
        bool (*needed)();
        void (StartUp::*run)();
        // What the player is told when the step fails, and how long the next attempt then waits.
        std::optional<TextKey> error;
        double delay;
    };
    static const Step STEPS[];
    static constexpr double MAINTENANCE_DELAY = 5000;

    void next();
    void run();
    void fail(const std::string& message = {});
    // Ends the attempt for good: the player needs another version.
    void showUpdate(int errorCode);

    // Goes on by itself, or gives false for what it cannot read.
    using Read = bool (StartUp::*)(const std::string& body);
    void download(HttpRequest request, Read read);

    void checkInternet();
    void checkMobileVersion();
    bool readMobileVersion(const std::string& body);
    void checkWebVersion();
    bool readWebVersion(const std::string& body);
    void checkPlatform();
    void loadServers();
    bool readServers(const std::string& body);
    void selectServer();
    void onServerSelect(const Event& event);
    void loadServerConfig();
    void failWorld();
    void connectServer();
    void onConnectServer(const ConnectionEvent& event);
    void loginServer();
    void onServerLogin(const ConnectionEvent& event);
    void onServerLoginError(const ConnectionEvent& event);
    void loadXMLs();
    void initXMLs(const Message& reply);

    const Step* _step = STEPS;
    // What the next attempt waits first, in milliseconds.
    double _delay = 0;
    // The player's choice.
    Ref<ServerRef> _world;
};
