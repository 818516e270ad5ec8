// Accounts, logging in and out, and the data tables.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/History.h"
#include "localworld/game/People.h"
#include "localworld/game/Staff.h"
#include "localworld/game/Tokens.h"
#include "localworld/rooms/DungeonRoom.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The client waits for the record, and then for the place where it is.
Message begin(const Request& request, Player& player) {
    if (player.get(CHARACTER_BANNED))
        throw Refusal{ErrorCode::BANNED};
    request.server.enter(request.session, player);
    noteLogin(player, request.message);
    Timers::after(0, &request.session, [&server = request.server, &player] { DungeonRoom::welcome(server, player); });
    return request.server.loginRecord(player);
}

Player& newPlayer(GameServer& server) {
    Player& player = server.addPlayer();
    introduce(server, player);
    return player;
}

// A platform's user gets an account at the first login. The user "veteran" starts far into the game.
Message loginPlatform(const Request& request) {
    const int platform = request.get(USER_PLATFORM);
    const std::string& user = request.get(USER_ID);
    if (user.empty())
        throw Refusal{ErrorCode::LOGIN_ERROR};
    checkToken(request);
    Accounts& accounts = request.server.accounts();
    Player* player = accounts.platformPlayer(platform, user);
    if (!player) {
        player = &newPlayer(request.server);
        accounts.addPlatform(platform, user, *player);
        if (user == "veteran")
            season(request.server, *player);
        introduceStaff(request.server, *player, user);
    }
    return begin(request, *player);
}

Message loginEmail(const Request& request) {
    Player* player = request.server.accounts().emailPlayer(request.get(CHARACTER_EMAIL), request.get(USER_PASSWORD));
    if (!player)
        throw Refusal{ErrorCode::PASSWORD_OR_USERNAME_INCORRECT};
    return begin(request, *player);
}

Message create(const Request& request) {
    Accounts& accounts = request.server.accounts();
    const std::string& email = request.get(CHARACTER_EMAIL);
    if (email.empty() || request.get(USER_PASSWORD).empty())
        throw Refusal{ErrorCode::CREATION_ERROR};
    if (accounts.hasEmail(email))
        throw Refusal{ErrorCode::EMAIL_IN_USE};
    Player& player = newPlayer(request.server);
    accounts.addEmail(email, request.get(USER_PASSWORD), player);
    return begin(request, player);
}

Message logout(const Request& request) {
    request.player();
    request.server.leave(request.session);
    return {};
}

Message loadXMLs(const Request& request) {
    return request.server.archive(request.get(USER_LANGUAGE));
}

constexpr Command COMMANDS[] = {
    {UserCommand::LOGIN_PLATFORM, loginPlatform},
    {UserCommand::LOGIN_EMAIL, loginEmail},
    {UserCommand::CREATE, create},
    {UserCommand::LOGOUT, logout},
    {UserCommand::LOAD_XMLS, loadXMLs},
};

}  // namespace

Commands userCommands() {
    return COMMANDS;
}

}  // namespace world
