/*
 * Keeps the character's friends and friend requests in step with the server and queues notices for
 * new ones. A removal changes the list without a notice.
 */
#include "dalcs/FriendDALC.h"
#include "hub/pushes/Pushes.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/user/UserData.h"
#include "model/utility/Markup.h"
#include "ui/notification/GameNotification.h"

namespace {

void onReceiveRequest(const Message& push) {
    const Ref<CharacterData> sender = CharacterData::fromMessage(push);
    if (!sender)
        return;
    me().requests.add(sender);
    notifications().addToQueue({Notice::TYPE_FRIEND_REQUEST, sender->charID, Util::verbatim(sender->name)});
}

// The profile serves as a check that the push names a player, and for the notice; the list entry
// is built from the push itself.
void onFriendAdded(const Message& push) {
    const Ref<CharacterData> profile = CharacterData::fromMessage(push);
    if (!profile)
        return;
    me().friends.add(make<UserData>(push));
    notifications().addToQueue({Notice::TYPE_FRIEND_ACCEPT, profile->charID, profile->parsedName()});
    // Comes last, when the new friend is already in the list.
    updateAchievements();
}

void onFriendRemoved(const Message& push) {
    me().friends.remove(push.get(wire::CHARACTER_ID));
}

}  // namespace

FriendPushes::FriendPushes() {
    FriendDALC::on(FriendDALC::RECEIVE_REQUEST, this, onReceiveRequest);
    FriendDALC::on(FriendDALC::FRIEND_ADDED, this, onFriendAdded);
    FriendDALC::on(FriendDALC::FRIEND_REMOVED, this, onFriendRemoved);
}
