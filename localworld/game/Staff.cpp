#include "localworld/game/Staff.h"

#include <openssl/crypto.h>
#include <openssl/rand.h>

#include "localworld/game/GameServer.h"
#include "localworld/game/People.h"
#include "localworld/game/Tokens.h"
#include "runtime/text/Hex.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Not from the world's own random numbers, which anybody who knows the seed can repeat.
std::string makeUpPassword() {
    std::string bytes(5, '\0');
    RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), int(bytes.size()));
    return Util::bytesToHex(bytes);
}

struct ConsolePassword {
    static constexpr const char* NAME = "consolePassword";
    void keep(Archive& archive) { archive("text", text); }

    std::string text = makeUpPassword();
};

struct ConsoleAccess {
    bool granted = false;
};

void refuseUnless(bool allowed) {
    if (!allowed)
        throw Refusal{ErrorCode::LOGIN_ERROR};
}

std::string passwordCommand(GameServer& server, std::istream& words) {
    std::string& password = server.state<ConsolePassword>().text;
    if (std::string changed; words >> changed)
        password = changed;
    return "The administrators' password is " + password + "\n";
}

const Feature STAFF({
    .logout = [](GameServer&, Player& player) { player.state<ConsoleAccess>().granted = false; },
    .commands = {{"password", "[NEW]", "tells or changes the password of the administrators' console (F11)",
                  passwordCommand}},
});

}  // namespace

void appoint(Player& player, Office office) {
    player.put(CHARACTER_MODERATOR, true).put(CHARACTER_ADMIN, office == Office::ADMINISTRATOR);
}

void introduceStaff(GameServer& server, Player& player, const std::string& user) {
    if (user != "admin" && user != "moderator")
        return;
    const std::string name = user == "admin" ? "Aldith" : "Osric";
    season(server, player, server.find(name) ? name + std::to_string(player.id()) : name);
    appoint(player, user == "admin" ? Office::ADMINISTRATOR : Office::MODERATOR);
}

const std::string& adminPassword(const GameServer& server) {
    return server.state<ConsolePassword>().text;
}

void logInAdmin(const Request& request, const std::string& hash) {
    refuseUnless(request.player().get(CHARACTER_ADMIN));
    const std::string right = clientHash(adminPassword(request.server));
    if (hash.size() != right.size() || CRYPTO_memcmp(hash.data(), right.data(), right.size()) != 0)
        throw Refusal{ErrorCode::INCORRECT_PASSWORD};
    request.player().state<ConsoleAccess>().granted = true;
}

void checkAdmin(const Request& request) {
    refuseUnless(request.player().get(CHARACTER_ADMIN) && request.player().state<ConsoleAccess>().granted);
}

void checkModerator(const Request& request) {
    refuseUnless(request.player().get(CHARACTER_MODERATOR) || request.player().get(CHARACTER_ADMIN));
}

}  // namespace world
