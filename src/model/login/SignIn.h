// An account that a player has outside the game: with a channel, a portal or a social network.
#pragma once

#include <string>

struct SignIn {
    std::string userID = {}, userName = {};
    // Proves to the game's servers who it is.
    std::string userToken = {};
};
