// Friends, and requests for friendship.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/FriendConstants.h"

// Builds the requests of FRIEND_DALC. Each constant is called with one value for each wire key it
// lists, in the same order, and without arguments if it lists none.
class FriendDALC : public BaseDALC<FRIEND_DALC, FriendCommand> {
public:
    using enum FriendCommand;

    static constexpr auto doSendRequestByID = request(SEND_REQUEST, wire::CHARACTER_ID);
    // Shares SEND_REQUEST with doSendRequestByID: only the key, a name or an id, tells the two
    // apart.
    static constexpr auto doSendRequestByName = request(SEND_REQUEST, wire::CHARACTER_NAME);
    static constexpr auto doAcceptRequest = request(ACCEPT_REQUEST, wire::CHARACTER_ID);
    static constexpr auto doDenyRequest = request(DENY_REQUEST, wire::CHARACTER_ID);
    static constexpr auto doFriendRemove = request(FRIEND_REMOVE, wire::CHARACTER_ID);
    static constexpr auto doFriendRecommend = request(FRIEND_RECOMMEND);
    static constexpr auto doDenyAllRequests = request(DENY_ALL_REQUESTS);
};
