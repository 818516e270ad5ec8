// Finds a player's profile, among those that the client holds or on the server, and opens it.

#include "dalcs/CharacterDALC.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/user/UserData.h"
#include "server/ErrorCode.h"
#include "server/UserConstants.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/EventOpeners.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/profile/CharacterProfileWindow.h"

namespace {

// A null `data` means that nobody was found, and `online` then has no meaning.
struct FoundProfile {
    Ref<CharacterData> data;
    bool online;
};

// Goes from the best informed source to the least. A contact carries its own online state, a
// player in the same room must be online, and an event target says nothing about it. A contact who
// is also in the room is therefore taken from the contacts.
FoundProfile findProfile(int charID) {
    if (charID == me().id())
        return {me().data, true};
    if (const Ref<UserData> contact = me().getContact(charID))
        return {contact->characterData(), contact->online()};
    // Both the scenes and the instance may be absent, and the search then passes over the room.
    const Instance* room = scenes() ? scenes()->instance() : nullptr;
    if (const InstancePlayer* player = room ? room->getPlayer(charID) : nullptr)
        return {player->characterData(), true};
    // May be null, which sends showPlayer() to the server. For a target that is found, false makes
    // the window ask for the online state itself.
    return {findEventTarget(charID), false};
}

void showProfile(const FoundProfile& profile, int layer) {
    // An open chat window decides the layer, whatever the caller passed. Otherwise a negative
    // layer stands for the usual dialog layer, so -1 gives LAYER_DIALOG.
    if (isChatWindowOpen())
        layer = GameContainer::LAYER_CHAT_WINDOWS;
    DialogManager::showDialog(make<CharacterProfileWindow>(profile.data, profile.online),
                              {.layer = layer < 0 ? int(GameContainer::LAYER_DIALOG) : layer});
}

}  // namespace

// A player whom the client already holds is shown at once, without a request. `name` matters only
// for the request to the server.
void showPlayer(int charID, int layer, const std::string& name) {
    if (const FoundProfile known = findProfile(charID); known.data)
        return showProfile(known, layer);
    // The layer is captured by value, as the reply comes after this function has returned.
    const auto show = [layer](const Message& reply) {
        if (const Ref<CharacterData> data = CharacterData::fromMessage(reply))
            showProfile({data, reply.get(wire::USER_ONLINE)}, layer);
        else
            showErrorCode(ErrorCode::PLAYER_DOESNT_EXIST);
    };
    ask(me(), CharacterDALC::doGetProfile(charID, name), {.show = show});
}
