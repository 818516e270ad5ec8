// The game-centre kit of iOS, which keeps achievements. This base stands for a missing kit.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/base/Object.h"

class GameCenter : public Object {
public:
    using Loaded = std::function<void(const std::vector<std::string>& ids)>;

    virtual bool isSupported() const { return false; }
    virtual bool isAuthenticated() const { return false; }
    virtual void authenticate() {}

    // The callback runs only when the load succeeds, and ends with its owner.
    virtual void loadAchievements(Object* /*owner*/, Loaded) {}
    virtual void reportAchievement(const std::string& /*id*/, double /*percent*/) {}
    virtual void showAchievements() {}
};
