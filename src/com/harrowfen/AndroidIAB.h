// The app stores of the Android edition, its channels. Some have accounts of their own. One native extension reaches
// them all; what it reports comes as AndroidBillingEvents.
#pragma once

#include <string>

#include "com/harrowfen/AndroidBillingEvent.h"
#include "runtime/base/EventDispatcher.h"

class AndroidIAB : public EventDispatcher {
public:
    static constexpr int LOGIN_TYPE = 2;

    static AndroidIAB& androidIAB();

    // Answered by GET_CHANNEL_NAME. Without an extension there is no name.
    void getChannelName();
    // Shows the channel's own login. It ends with one of the three login events.
    void loginByType(int loginType);
    // The channel asks the player, and ends the game.
    void exitGame() { call("exitGame"); }
    // No channel tells what the player owns there, so nothing comes of it.
    void loadPlayerInventory() {}

    // Takes a report of the extension, a name with a JSON text.
    void onStatus(const std::string& code, const std::string& level = {});

protected:
    // Hands an operation to the extension, if there is one.
    virtual bool call(const std::string& operation, int argument = 0);
};
