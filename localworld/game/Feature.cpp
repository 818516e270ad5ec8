#include "localworld/game/Feature.h"

#include "localworld/game/GameServer.h"

namespace world {

std::vector<Feature::Hooks>& Feature::all() {
    static std::vector<Hooks> features;
    return features;
}

Player& readPlayer(const GameServer& server, std::istream& words) {
    std::string word;
    words >> word;
    for (const auto& player : server.players())
        if (word == "me" ? player->session != nullptr : word == std::to_string(player->id()))
            return *player;
    if (Player* player = server.find(word))
        return *player;
    throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
}

std::string readRest(std::istream& words) {
    std::string text;
    std::getline(words >> std::ws, text);
    return text;
}

}  // namespace world
