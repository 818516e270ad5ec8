/*
 * Builds the requests that log in, create an account or load the data tables. Logins and account
 * creation start from device(), and the two that go by email share emailAccount() on top of it.
 * The finished message goes to send(), which returns the request to wait on.
 */
#include "dalcs/UserDALC.h"

#include "extensions/ServerExtension.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "server/CharacterConstants.h"

namespace {

// The device information that every login sends.
Message device() {
    return Message()
        .put(wire::USER_SYSTEM, AppInfo::getSystem())
        .put(wire::USER_LANGUAGE, AppInfo::getLanguage())
        .put(wire::USER_IP_ADDRESS, "")  // the server knows it better
        .put(wire::CHARACTER_CHANNEL_NAME, saveState().channelName());
}

// Expects a hash, never the typed password. The user id, token and platform of the running game go
// along with the email.
Message emailAccount(const std::string& email, const std::string& passwordHash) {
    return device()
        .put(wire::CHARACTER_EMAIL, email)
        .put(wire::USER_PASSWORD, passwordHash)
        .put(wire::USER_ID, AppInfo::userID())
        .put(wire::USER_TOKEN, AppInfo::userToken())
        .put(wire::USER_PLATFORM, AppInfo::platform());
}

}  // namespace

Ref<Request> UserDALC::doLoginPlatform(int userPlatform, const std::string& userID, const std::string& userName,
                                       const std::string& userToken) {
    // USER_PLATFORM is the platform of the account, CHARACTER_PLATFORM the one that the game runs
    // on. In emailAccount() it is USER_PLATFORM that holds the latter.
    return send(LOGIN_PLATFORM, device()
                                    .put(wire::USER_ID, userID)
                                    .put(wire::USER_NAME, userName)
                                    .put(wire::USER_TOKEN, userToken)
                                    .put(wire::USER_PLATFORM, userPlatform)
                                    .put(wire::CHARACTER_PLATFORM, AppInfo::platform()));
}

Ref<Request> UserDALC::doLoginEmail(const std::string& email, const std::string& passwordHash) {
    // The hash is passed on as it is; hashing it again would give a value other than the one
    // doCreate sent.
    return send(LOGIN_EMAIL, emailAccount(email, passwordHash));
}

Ref<Request> UserDALC::doCreate(const std::string& email, const std::string& password) {
    // Hashed here because the caller passes plain text, unlike in doLoginEmail.
    return send(CREATE, emailAccount(email, ServerExtension::generateHash(password)));
}

Ref<Request> UserDALC::doLoadXMLs() {
    return send(LOAD_XMLS, Message().put(wire::USER_LANGUAGE, AppInfo::getLanguage()));
}
