/*
 * Builds the two character requests that add facts about the running app, taken from AppInfo, to
 * what the caller passes.
 */
#include "dalcs/CharacterDALC.h"

#include "model/platform/AppInfo.h"
#include "server/UserConstants.h"

Ref<Request> CharacterDALC::doUpdate() {
    return send(UPDATE, Message().put(wire::SERVER_TESTING, AppInfo::TESTING), false);
}

Ref<Request> CharacterDALC::doPlatformLink(const std::string& userID, const std::string& userName,
                                           const std::string& userToken, int userPlatform, int selectedCharID) {
    // The character id is always sent; the default of -1 goes out when the caller names no
    // character. The system comes from the app, the platform from the caller.
    return send(PLATFORM_LINK, Message()
                                   .put(wire::USER_ID, userID)
                                   .put(wire::USER_NAME, userName)
                                   .put(wire::USER_TOKEN, userToken)
                                   .put(wire::USER_SYSTEM, AppInfo::getSystem())
                                   .put(wire::USER_PLATFORM, userPlatform)
                                   .put(wire::CHARACTER_ID, selectedCharID));
}
