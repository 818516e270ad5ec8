/*
 * Sends the friend requests and changes the local lists only when the answer has come. The
 * character to add or remove is taken from the reply, not from the argument, so the lists follow
 * what the server reports. Sending a request changes no list; it only shows a message.
 */
#include "ui/friend/FriendActions.h"

#include "dalcs/FriendDALC.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/user/UserData.h"
#include "model/utility/Markup.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/friend/FriendOpeners.h"

namespace {

void onRequestSent(const Message&) {
    // Tested when the answer arrives, not when the request is sent. The recommendation window
    // shows a sent request by its disabled button, and a message for each would cover the list.
    if (!isFriendRecommendWindowOpen())
        showSuccess(lang::UI_FRIEND_REQUEST_SENT());
}

void onRequestAccepted(const Message& reply) {
    // A reply without a character changes nothing, so the request stays in the list.
    if (!CharacterData::fromMessage(reply))
        return;
    const Ref<UserData> accepted = make<UserData>(reply);
    me().requests.remove(accepted->charID);
    me().friends.add(accepted);
    // Comes last, so that the achievements are worked out with the new friend included.
    updateAchievements();
}

}  // namespace

void doSendRequestByID(int charID) {
    ask(me(), FriendDALC::doSendRequestByID(charID), {.show = onRequestSent});
}

void doSendRequestByName(const std::string& playerName) {
    ask(me(), FriendDALC::doSendRequestByName(playerName), {.show = onRequestSent});
}

void doAcceptRequest(int charID) {
    ask(me(), FriendDALC::doAcceptRequest(charID), {.apply = onRequestAccepted});
}

void doDenyRequest(int charID) {
    ask(me(), FriendDALC::doDenyRequest(charID),
        {.apply = [](const Message& reply) { me().requests.remove(reply.get(wire::CHARACTER_ID)); }});
}

// The dialog keeps only the id, not the contact, as the list may change before the player answers.
// orQuestionMarks() is applied to the name before the guild's initials are added.
void doFriendRemoveConfirm(int charID) {
    const Ref<UserData> contact = me().friends.get(charID);
    if (!contact)
        return;
    const CharacterData& player = *contact->characterData();
    const std::string name = Util::parseName(Util::orQuestionMarks(player.name), player.guildInfo.initials);
    confirm(DialogManager::getLastDialog(), lang::UI_FRIEND_REMOVE_CONFIRM({name}),
            [charID] { doFriendRemove(charID); });
}

void doFriendRemove(int charID) {
    ask(me(), FriendDALC::doFriendRemove(charID),
        {.apply = [](const Message& reply) { me().friends.remove(reply.get(wire::CHARACTER_ID)); }});
}
