// The two pushes that the hub hears also without a character: the game has been updated, and a dungeon run of the
// player's still waits on another server instance.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class Message;

class ServerPushes : public Object {
public:
    // Asks whether to return to the waiting run, once. Returns whether there was one.
    bool checkReconnectDungeon();
    void forgetDungeon() { _dungeonServerID.clear(); }

private:
    void created() override;
    void onReconnectDungeon(const Message& push);

    // Empty while no run waits.
    std::string _dungeonServerID;
};
