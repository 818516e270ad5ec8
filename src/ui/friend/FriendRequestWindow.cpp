/*
 * Feeds the character's waiting requests into the inherited list and passes each answer on to the
 * friend actions. The rows are rebuilt from me().requests at every REQUEST_CHANGE, so that model
 * alone decides what is listed.
 */
#include "ui/friend/FriendRequestWindow.h"

#include "dalcs/FriendDALC.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "server/CharacterConstants.h"
#include "ui/dialog/Ask.h"
#include "ui/friend/FriendActions.h"

FriendRequestWindow::FriendRequestWindow()
    : RequestListWindow("friend/FriendRequestWindow", saveState().getFriendRequestSort(me().id())) {
    me().on(CharacterEvent::REQUEST_CHANGE, this, [this] {
        showRequests();
        if (me().requests.all().empty())
            scrollOut();
    });
    // Opening with no requests leaves an empty list on screen, as only a later change can close
    // the window.
    showRequests();
}

void FriendRequestWindow::showRequests() {
    std::vector<Requester> requesters;
    for (const Ref<CharacterData>& sender : me().requests.all())
        requesters.push_back({sender});
    setRequesters(std::move(requesters));
}

void FriendRequestWindow::answer(int charID, bool accept) {
    accept ? doAcceptRequest(charID) : doDenyRequest(charID);
}

void FriendRequestWindow::declineAll() {
    // The list in the reply replaces the local one as a whole.
    ask(*this, FriendDALC::doDenyAllRequests(), {.apply = [](const Message& reply) {
        me().requests.setAll(CharacterData::listFromMessage(reply, wire::CHARACTER_REQUESTS));
    }});
}

void FriendRequestWindow::saveSort(int sort) {
    saveState().setFriendRequestSort(me().id(), sort);
}
