// The offer to return to a dungeon run that waits on another server instance. The server tells of it at the login,
// maybe before the character is there.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class Message;

class DungeonReturn : public Object {
public:
    // Asks the player, once. Returns whether a run waits.
    bool offer();
    void forget() { _serverID.clear(); }

private:
    void created() override;
    void onPush(const Message& push);

    // Empty while no run waits.
    std::string _serverID;
};
