// Links the account of a platform to the player's character.

#include "Main.h"
#include "dalcs/CharacterDALC.h"
#include "hub/Project.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "server/UserConstants.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/platform/CharacterPlatformLinkWindow.h"
#include "ui/platform/PlatformOpeners.h"

namespace {

// Runs as the `always` handler and leaves the known platforms alone when the reply does not carry
// the field.
void takePlatforms(const Message& reply) {
    if (reply.has(wire::CHARACTER_PLATFORMS))
        me().setPlatforms(reply.get(wire::CHARACTER_PLATFORMS));
}

// A reply with a profile says that the account belongs to that character already.
void showLinkedCharacter(const Message& reply) {
    // An earlier choice is closed before the reply is examined, so two such windows do not stand
    // side by side, and the old one goes even if no profile follows.
    if (auto* window = DialogManager::find<CharacterPlatformLinkWindow>())
        window->scrollOut();
    if (const Ref<CharacterData> linked = CharacterData::fromMessage(reply))
        DialogManager::showDialog(make<CharacterPlatformLinkWindow>(linked, reply.get(wire::USER_PLATFORM)));
}

// Logs out when the linked platform is not the one the game runs on. With PLATFORM_FERNWICK linked
// in a game on PLATFORM_IOS the player is logged out; with both the same, the session goes on. A
// reply with a profile is left to showLinkedCharacter.
void loginAgainIfLinked(const Message& reply) {
    if (!CharacterData::fromMessage(reply) && reply.get(wire::USER_PLATFORM) != AppInfo::platform())
        Main::PROJECT()->doLogout(true);
}

}  // namespace

// May run twice for one link: first with the default selectedCharID of -1, and again from
// CharacterPlatformLinkWindow with the character that the player chose.
void doPlatformLink(const std::string& userID, const std::string& userName, const std::string& userToken,
                    int userPlatform, int selectedCharID) {
    ask(me(), CharacterDALC::doPlatformLink(userID, userName, userToken, userPlatform, selectedCharID),
        {.always = takePlatforms, .apply = loginAgainIfLinked, .show = showLinkedCharacter});
}
