#include "localworld/game/Talk.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/History.h"

namespace world {

using namespace ServerConstants;

namespace {

struct MuteEnd {
    static constexpr const char* NAME = "muteEnd";
    void keep(Archive& archive) { archive("date", date); }
    // In seconds of the world's clock.
    std::int64_t date = 0;
};

// The players who have whispered to a resident and wait for the answer.
struct Whisperers {
    std::set<int> ids;
};

}  // namespace

void muteFor(Player& player, int seconds, int reason) {
    player.put(CHARACTER_CHAT_MUTED, true).put(CHARACTER_CHAT_MUTE_REASON, reason);
    player.state<MuteEnd>().date = now() + seconds;
}

bool isMuted(Player& player) {
    if (player.get(CHARACTER_CHAT_MUTED) && player.state<MuteEnd>().date <= now())
        player.put(CHARACTER_CHAT_MUTED, false);
    return player.get(CHARACTER_CHAT_MUTED);
}

Message lineOf(Player& speaker, const std::string& text) {
    if (isMuted(speaker))
        throw Refusal{ErrorCode::CHAT_MUTED,
                      Message()
                          .put(CHARACTER_CHAT_MUTE_TIME, speaker.state<MuteEnd>().date - now())
                          .put(CHARACTER_CHAT_MUTE_REASON, speaker.get(CHARACTER_CHAT_MUTE_REASON))};
    return speaker.says(text);
}

void sayToWorld(const GameServer& server, Player& speaker, const std::string& text) {
    const Message line = lineOf(speaker, text);
    for (const auto& player : server.players())
        if (player->get(CHARACTER_CHAT_CHANNEL) == speaker.get(CHARACTER_CHAT_CHANNEL))
            GameServer::tell(*player, CHAT_DALC, ChatCommand::CHAT_MESSAGE, line);
}

void sayToGuild(const GameServer& server, Player& speaker, const std::string& text) {
    if (!speaker.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    const Message line = lineOf(speaker, text);
    Messages& history = speaker.guild->chat;
    history.push_back(line);
    if (int(history.size()) > server.rules().variable("guildChatMessageLimit"))
        history.erase(history.begin());
    for (const auto& [id, rank] : speaker.guild->ranks)
        GameServer::tell(*server.find(id), GUILD_DALC, GuildCommand::CHAT_MESSAGE, line);
}

void sayPrivately(Player& speaker, Player& other, const std::string& text) {
    if (&speaker == &other)
        throw Refusal{ErrorCode::CANT_MESSAGE_YOURSELF};
    if (!other.online())
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    const Message line = lineOf(speaker, text).put(CHAT_SENDER, speaker.id()).put(CHAT_RECEIVER, other.id());
    GameServer::tell(speaker, CHAT_DALC, ChatCommand::PRIVATE_MESSAGE, line);
    GameServer::tell(other, CHAT_DALC, ChatCommand::PRIVATE_MESSAGE, line);
    if (other.resident && !speaker.resident)
        other.state<Whisperers>().ids.insert(speaker.id());
}

namespace {

// What a resident says, in each of the world's languages.
struct Saying {
    const char* to(Player& listener) const { return listener.state<LastLogin>().language == "zh" ? chinese : english; }

    const char *english, *chinese;
};

template <std::size_t COUNT>
const Saying& anySaying(const GameServer& server, const Saying (&sayings)[COUNT]) {
    return sayings[server.random(COUNT)];
}

// A public line is the same for all, so it is in the language of the first player who is connected.
const char* inPublic(const GameServer& server, const Saying& saying) {
    for (const auto& player : server.players())
        if (player->session)
            return saying.to(*player);
    return saying.english;
}

void answerWhispers(GameServer& server) {
    static constexpr Saying ANSWERS[] = {{"Ha, well said.", "哈，说得好。"},
                                         {"In a moment, my hands are full of fish.", "等一下，我满手都是鱼。"},
                                         {"See you at the gate, then.", "那就城门口见。"},
                                         {"All right, until later!", "好的，回头见！"}};
    for (const auto& resident : server.players())
        for (int id : std::exchange(resident->state<Whisperers>().ids, {}))
            if (resident->online() && !isMuted(*resident) && server.find(id)->online())
                sayPrivately(*resident, *server.find(id), anySaying(server, ANSWERS).to(*server.find(id)));
}

// How many lines residents have whispered to a player unasked.
struct WhispersHeard {
    std::size_t count = 0;
};

// Now and then a resident speaks to the world or the guild. Rarely one whispers to a friend who is idle in a room: each
// line only once, because it opens a window over whatever the friend is doing.
void chatter(GameServer& server, Player& resident) {
    static constexpr Saying WORLD_LINES[] = {{"Has anybody seen my cat?", "有人看见我的猫吗？"},
                                             {"The carp are biting tonight.", "今晚鲤鱼很爱咬钩。"},
                                             {"Two more for the rift?", "裂隙还差两个人，来吗？"},
                                             {"Good evening, everybody.", "大家晚上好。"},
                                             {"Mind the moths.", "当心飞蛾。"},
                                             {"Who left the gate open?", "谁没关城门？"}};
    static constexpr Saying GUILD_LINES[] = {{"Who took the last sausage?", "最后一根香肠是谁拿的？"},
                                             {"The hall needs more candles.", "大厅该添蜡烛了。"},
                                             {"Anybody for a dungeon?", "有人一起下地下城吗？"},
                                             {"Shall we go on the expedition tonight?", "今晚一起远征吗？"}};
    static constexpr Saying WHISPERS[] = {{"Psst. I know where the carp hide.", "嘘，我知道鲤鱼藏在哪儿。"},
                                          {"Do you have a minute?", "你有空吗？"}};
    constexpr int WORLD_ONE_IN = 7, GUILD_ONE_IN = 8, WHISPER_ONE_IN = 80, FIRST_LEVEL = 5;
    if (isMuted(resident))
        return;
    if (server.random(WORLD_ONE_IN) == 0)
        sayToWorld(server, resident, inPublic(server, anySaying(server, WORLD_LINES)));
    if (resident.guild && server.random(GUILD_ONE_IN) == 0)
        sayToGuild(server, resident, inPublic(server, anySaying(server, GUILD_LINES)));
    for (int id : resident.friends)
        if (Player& other = *server.find(id);
            other.session && !other.fight && other.get(CHARACTER_LEVEL) >= FIRST_LEVEL &&
            other.state<WhispersHeard>().count < std::size(WHISPERS) && server.random(WHISPER_ONE_IN) == 0)
            sayPrivately(resident, other, WHISPERS[other.state<WhispersHeard>().count++].to(other));
}

void beginGuildChat(GameServer& server) {
    sayToGuild(server, *server.find("Mira"), "Welcome, everybody. Wipe your feet.");
    sayToGuild(server, *server.find("Bram"), "Who is fishing tonight?");
}

template <auto SAY>
std::string speak(GameServer& server, std::istream& words) {
    Player& speaker = readPlayer(server, words);
    SAY(server, speaker, readRest(words));
    return "";
}

std::string speakPrivately(GameServer& server, std::istream& words) {
    Player& speaker = readPlayer(server, words);
    Player& other = readPlayer(server, words);
    sayPrivately(speaker, other, readRest(words));
    return "";
}

const Feature TALK({
    .settle = beginGuildChat,
    .tick = answerWhispers,
    .stir = chatter,
    .commands = {{"worldchat", "RESIDENT TEXT", "speaks in the world chat", speak<sayToWorld>},
                 {"guildchat", "RESIDENT TEXT", "speaks in the guild chat", speak<sayToGuild>},
                 {"whisper", "RESIDENT PLAYER TEXT", "sends a private message", speakPrivately}},
});

}  // namespace

}  // namespace world
