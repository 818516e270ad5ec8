#include "localworld/game/Accounts.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

namespace world {

namespace {

constexpr int LENGTH = 32;

std::string hashed(const std::string& password, const std::string& salt) {
    constexpr int ROUNDS = 10000;
    std::string hash(LENGTH, '\0');
    PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                      int(salt.size()), ROUNDS, EVP_sha256(), LENGTH, reinterpret_cast<unsigned char*>(hash.data()));
    return hash;
}

}  // namespace

Player* Accounts::platformPlayer(int platform, const std::string& user) const {
    const auto found = _platforms.find({platform, user});
    return found == _platforms.end() ? nullptr : _server.find(found->second);
}

void Accounts::addPlatform(int platform, const std::string& user, const Player& player) {
    const std::pair link(Account(platform, user), player.id());
    _platforms[link.first] = player.id();
    if (!std::ranges::count(_links, link))
        _links.push_back(link);
}

Messages Accounts::linksOf(const Player& player) const {
    using namespace ServerConstants;
    Messages links;
    for (int id = 1; id <= int(_links.size()); ++id)
        if (const auto& [account, owner] = _links[id - 1]; owner == player.id())
            links.push_back(Message()
                                .put(PLATFORM_ID, id)
                                .put(PLATFORM_PLATFORM, account.first)
                                .put(PLATFORM_USER_ID, account.second)
                                .put(PLATFORM_ACTIVE, platformPlayer(account.first, account.second) == &player));
    return links;
}

void Accounts::movePlatforms(const Player& from, const Player& to) {
    for (const auto& [account, id] : _platforms)
        if (id == from.id())
            addPlatform(account.first, account.second, to);
}

void Accounts::addEmail(const std::string& email, const std::string& password, Player& player) {
    std::string salt(LENGTH, '\0');
    RAND_bytes(reinterpret_cast<unsigned char*>(salt.data()), LENGTH);
    _emails[email] = {salt, hashed(password, salt), player.id()};
}

Player* Accounts::emailPlayer(const std::string& email, const std::string& password) const {
    const auto found = _emails.find(email);
    if (found == _emails.end())
        return nullptr;
    const std::string hash = hashed(password, found->second.salt);
    const std::string& kept = found->second.hash;
    const bool right = kept.size() == LENGTH && CRYPTO_memcmp(hash.data(), kept.data(), LENGTH) == 0;
    return right ? _server.find(found->second.player) : nullptr;
}

}  // namespace world
