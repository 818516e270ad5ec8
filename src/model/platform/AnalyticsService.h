// Counts who plays the game, and how.
#pragma once

#include <string>

class AnalyticsService {
public:
    virtual ~AnalyticsService() = default;
    virtual void start(const std::string& channelName);
    virtual void setAccount(const std::string& id, const std::string& name, const std::string& server, int level);
};
