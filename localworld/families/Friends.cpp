// Friends and friend requests.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"
#include "server/FriendConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Friendship fills a place on both lists, so both need one free. A list that already holds
// friendsMax is full, and the error tells the player whose list it is.
void checkRoom(const Rules& rules, const Player& player, const Player& other) {
    if (int(player.friends.size()) >= rules.variable("friendsMax"))
        throw Refusal{ErrorCode::MAX_FRIENDS_SELF};
    if (int(other.friends.size()) >= rules.variable("friendsMax"))
        throw Refusal{ErrorCode::MAX_FRIENDS_PLAYER};
}

// Friendship is kept on both sides, and remove relies on that. Both requests are erased because
// either side may have asked.
void befriend(Player& one, Player& other) {
    one.friends.insert(other.id());
    other.friends.insert(one.id());
    one.requests.erase(other.id());
    other.requests.erase(one.id());
}

// Residents accept at once.
Message sendRequest(const Request& request) {
    Player &player = request.player(), &other = request.server.named(request);
    if (&player == &other)
        throw Refusal{ErrorCode::CANNOT_FRIEND_SELF};
    if (player.friends.count(other.id()))
        throw Refusal{ErrorCode::ALREADY_FRIENDS};
    // The set holds the ids of those who asked this player. One who has been asked already must
    // answer that request instead of sending another back.
    if (player.requests.count(other.id()))
        throw Refusal{ErrorCode::ALREADY_HAS_REQUEST};
    if (!other.get(CHARACTER_FRIEND_REQUESTS_ENABLED))
        throw Refusal{ErrorCode::FRIEND_REQUESTS_DISABLED};
    checkRoom(request.server.rules(), player, other);
    // The insertion is also the test for a second request. It stands after the other checks so
    // that a refusal leaves no request behind.
    if (!other.requests.insert(player.id()).second)
        throw Refusal{ErrorCode::ALREADY_SENT_REQUEST};
    GameServer::tell(other, FRIEND_DALC, FriendCommand::RECEIVE_REQUEST, player.profile());
    if (other.resident) {
        // This also erases the request that was inserted a moment ago.
        befriend(player, other);
        GameServer::tell(player, FRIEND_DALC, FriendCommand::FRIEND_ADDED, other.profile());
    }
    return {};
}

Message acceptRequest(const Request& request) {
    Player &player = request.player(), &other = request.server.named(request);
    if (!player.requests.count(other.id()))
        throw Refusal{ErrorCode::REQUEST_DOESNT_EXIST};
    // Checked again, since either list may have filled up after the request was sent.
    checkRoom(request.server.rules(), player, other);
    befriend(player, other);
    GameServer::tell(other, FRIEND_DALC, FriendCommand::FRIEND_ADDED, player.profile());
    return other.profile();
}

Message denyRequest(const Request& request) {
    const Player& other = request.server.named(request);
    // Erasing an id that is not there does nothing, so a repeated denial gets the same answer. The
    // sender is not told.
    request.player().requests.erase(other.id());
    return idOf(other);
}

Message denyAll(const Request& request) {
    request.player().requests.clear();
    return Message().put(CHARACTER_REQUESTS, {});
}

Message remove(const Request& request) {
    Player &player = request.player(), &other = request.server.named(request);
    // The count of erased ids serves as the test. One side is enough, as befriend writes both.
    if (player.friends.erase(other.id()) == 0)
        throw Refusal{ErrorCode::NOT_CURRENTLY_FRIENDS};
    other.friends.erase(player.id());
    GameServer::tell(other, FRIEND_DALC, FriendCommand::FRIEND_REMOVED, idOf(player));
    return idOf(other);
}

Message recommend(const Request& request) {
    constexpr std::size_t MOST = 10;
    const Player& player = request.player();
    Messages strangers;
    // The first ten in the server's own order, without the player and present friends. Fewer are
    // returned if the world has no more.
    for (const auto& other : request.server.players())
        if (other.get() != &player && !player.friends.count(other->id()) && strangers.size() < MOST)
            strangers.push_back(other->profile());
    return Message().put(CHARACTER_FRIENDS, std::move(strangers));
}

constexpr Command COMMANDS[] = {
    {FriendCommand::SEND_REQUEST, sendRequest},   {FriendCommand::ACCEPT_REQUEST, acceptRequest},
    {FriendCommand::DENY_REQUEST, denyRequest},   {FriendCommand::FRIEND_REMOVE, remove},
    {FriendCommand::FRIEND_RECOMMEND, recommend}, {FriendCommand::DENY_ALL_REQUESTS, denyAll},
};

}  // namespace

Commands friendCommands() {
    return COMMANDS;
}

}  // namespace world
