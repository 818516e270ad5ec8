// What a feature adds to the world besides its requests. It defines one such object in its own file:
//
//   const Feature FISHING({.login = addCatchOfTheDay, .commands = {{"bite", "NAME", "makes a fish bite", bite}}});
#pragma once

#include <istream>
#include <string>
#include <vector>

#include "runtime/net/Message.h"

namespace world {

class GameServer;
class Player;

struct ConsoleCommand {
    const char *name, *arguments, *help;
    // Gets the words after the name, and returns the text to print. May throw a Refusal.
    std::string (*run)(GameServer& server, std::istream& words);
};

// For console commands: reads a name, an id, or "me" for whoever is connected. Throws a Refusal if there is no such
// player.
Player& readPlayer(const GameServer& server, std::istream& words);
// Reads the rest of the line.
std::string readRest(std::istream& words);

class Feature {
public:
    struct Hooks {
        // Once, in a new world, when the residents and their guilds exist. Not when a saved world is loaded.
        void (*settle)(GameServer& server) = nullptr;
        // Once for each new player.
        void (*introduce)(GameServer& server, Player& player) = nullptr;
        // Once for the veteran, after `introduce`.
        void (*season)(GameServer& server, Player& player) = nullptr;
        // At each login. `record` is a copy of the player's values, about to be sent.
        void (*login)(GameServer& server, Player& player, Message& record) = nullptr;
        // When a player logs out or loses the connection.
        void (*logout)(GameServer& server, Player& player) = nullptr;
        // Before each request, and once a second while the residents are active: for what falls due with the clock.
        void (*tick)(GameServer& server) = nullptr;
        // Every few seconds while the residents are active, with a random one who is online.
        void (*stir)(GameServer& server, Player& resident) = nullptr;
        std::vector<ConsoleCommand> commands = {};
    };

    explicit Feature(Hooks hooks) { all().push_back(std::move(hooks)); }

    static std::vector<Hooks>& all();
    // Calls one hook of every feature that has it.
    template <class Hook, class... Arguments>
    static void run(Hook Hooks::*hook, Arguments&... arguments) {
        for (const Hooks& hooks : all())
            if (hooks.*hook)
                (hooks.*hook)(arguments...);
    }
};

}  // namespace world
