// The publisher's web service, as far as the Steam sign-in needs it: a ticket opens a session, which is polled until
// it gives the user record.
#pragma once

#include <atomic>
#include <map>
#include <mutex>

#include "localworld/WebServer.h"

class PublisherService {
public:
    // `web` must stop before this object ends.
    void serve(WebServer& web);

    // How many polls of a new session are answered with "not yet".
    std::atomic<int> pendingPolls = 1;
    // Counted since the start.
    std::atomic<int> sessions = 0, polls = 0;

private:
    struct Session {
        std::string steamID, persona;
        int pendingPolls;
    };

    WebServer::Answer open(const std::string& address, WebServer::Fields form);
    WebServer::Answer poll(const std::string& id);

    std::mutex _mutex;
    std::map<std::string, Session> _sessions;
};
