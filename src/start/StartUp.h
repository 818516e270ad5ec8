// The start-up chain: version check, choice of a world, connection, data tables. A failure in any step ends the
// attempt, and the player can start another.
#pragma once

#include <string>

#include "model/language/TextKey.h"
#include "model/server/ServerRef.h"
#include "runtime/net/ConnectionEvent.h"
#include "ui/dialog/Loading.h"

struct HttpRequest;

class StartUp : public Object {
public:
    // Starts a new attempt and cancels the previous one.
    void start();
    void stop();

private:
    struct Step {
        // The text of the loading window during the step; empty keeps the previous text.
        std::optional<TextKey> text;
        bool (*needed)();
        void (StartUp::*run)();
        // The error shown when the step fails, and the delay before the next attempt.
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

    // Handles the download and starts the next step; returns false if it cannot be read.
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
    // The delay before the next attempt, in milliseconds.
    double _delay = 0;
    Loading _loading;
    // The player's choice.
    Ref<ServerRef> _world;
};
