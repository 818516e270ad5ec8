#include "ui/friend/FriendActions.h"

#include "Main.h"
#include "dalcs/FriendDALC.h"
#include "hub/Project.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/user/UserData.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/friend/FriendOpeners.h"

namespace {

void onRequestSent(const Message&) {
    if (!isFriendRecommendWindowOpen())
        showSuccess("ui_friend_request_sent"_text());
}

void onRequestAccepted(const Message& reply) {
    if (!CharacterData::fromMessage(reply))
        return;
    const Ref<UserData> accepted = make<UserData>(reply);
    me().requests.remove(accepted->charID);
    me().friends.add(accepted);
    updateAchievements();
}

}  // namespace

void doSendRequestByID(int charID) {
    ask(*Main::PROJECT(), FriendDALC::doSendRequestByID(charID), {.show = onRequestSent});
}

void doSendRequestByName(const std::string& playerName) {
    ask(*Main::PROJECT(), FriendDALC::doSendRequestByName(playerName), {.show = onRequestSent});
}

void doAcceptRequest(int charID) {
    ask(*Main::PROJECT(), FriendDALC::doAcceptRequest(charID), {.apply = onRequestAccepted});
}

void doDenyRequest(int charID) {
    ask(*Main::PROJECT(), FriendDALC::doDenyRequest(charID),
        {.apply = [](const Message& reply) { me().requests.remove(reply.get(wire::CHARACTER_ID)); }});
}

void doFriendRemoveConfirm(int charID) {
    const Ref<UserData> contact = me().friends.get(charID);
    if (!contact)
        return;
    GameScreen* asking = DialogManager::getLastDialog();
    confirm(asking ? asking : Main::PROJECT(),
            "ui_friend_remove_confirm"_text({contact->characterData()->parsedName()}),
            [charID] { doFriendRemove(charID); });
}

void doFriendRemove(int charID) {
    ask(*Main::PROJECT(), FriendDALC::doFriendRemove(charID),
        {.apply = [](const Message& reply) { me().friends.remove(reply.get(wire::CHARACTER_ID)); }});
}
