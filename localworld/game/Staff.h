// The world's administrators and moderators, and the password of the administrators' console.
#pragma once

#include <string>

#include "localworld/game/Request.h"

namespace world {

// Administrators are moderators too.
enum class Office { MODERATOR, ADMINISTRATOR };

void appoint(Player& player, Office office);
// Gives the new accounts of the users "admin" and "moderator" their characters, far into the game.
void introduceStaff(GameServer& server, Player& player, const std::string& user);

// Each world makes up its own; the console's "password" tells and changes it.
const std::string& adminPassword(const GameServer& server);
// Opens the console to an administrator until the next logout. Takes the password's hash, and throws a Refusal if it
// is wrong.
void logInAdmin(const Request& request, const std::string& hash);

// These throw a Refusal for everybody else.
void checkAdmin(const Request& request);
void checkModerator(const Request& request);

// A handler that answers only administrators who have given the password.
template <Handler HANDLER>
Message forAdmins(const Request& request) {
    checkAdmin(request);
    return HANDLER(request);
}

}  // namespace world
