// Friends, and requests for friendship.
#pragma once

// Numbers the requests and notices by which friendships are asked for, accepted, refused, ended
// and suggested.
enum class FriendCommand : int {
    SEND_REQUEST = 1,
    RECEIVE_REQUEST = 2,
    ACCEPT_REQUEST = 3,
    DENY_REQUEST = 4,
    FRIEND_ADDED = 5,
    FRIEND_REMOVE = 6,
    FRIEND_REMOVED = 7,
    FRIEND_RECOMMEND = 8,
    DENY_ALL_REQUESTS = 9
};
