/*
 * Delivers chat to the world, to a guild or to one player, and holds back whoever is muted. Each
 * of the three ways to speak gets its line from lineOf, which throws for a muted speaker, so no
 * hearer and no guild history receives anything before the mute is checked. Whispers from players
 * to residents are noted on the resident and answered later by answerWhispers. The hooks and
 * console commands at the end speak through the same three functions, so the same refusals apply
 * to them.
 */
#include "localworld/game/Talk.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Sayings.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/GuildConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Only the end of a mute is kept here; its flag and reason stand among the player's own values.
// Where no date was set, the 0 lies in the past, so a raised flag alone counts as a mute that is
// over.
struct MuteEnd {
    static constexpr const char* NAME = "muteEnd";
    void keep(Archive& archive) { archive("date", date); }
    // In seconds of the world's clock.
    std::int64_t date = 0;
};

// The players who have whispered to a resident and wait for the answer.
struct Whisperers {
    // A set, so that several whispers from one player before the next round of answers bring only
    // one answer.
    std::set<int> ids;
};

}  // namespace

void muteFor(Player& player, int seconds, int reason) {
    player.put(CHARACTER_CHAT_MUTED, true).put(CHARACTER_CHAT_MUTE_REASON, reason);
    // A new mute replaces the old end, even with an earlier one: 600 seconds given at 1000 end at
    // 1600, but 60 given at 1100 move the end to 1160.
    player.state<MuteEnd>().date = now() + seconds;
}

bool isMuted(Player& player) {
    // No timer here ends a mute. The flag falls when somebody asks, from the very second of the
    // end on, so code that reads the flag directly may still see a mute that has run out.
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
            GameServer::tell(*player, CHAT_DALC, ChatCommand::CHAT_MESSAGE, heardBy(*player, line));
}

void sayToGuild(const GameServer& server, Player& speaker, const std::string& text) {
    if (!speaker.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    const Message line = lineOf(speaker, text);
    Messages& history = speaker.guild->chat;
    history.push_back(line);
    // One line comes in and at most one goes out: with a limit of 50, the 51st line pushes out the
    // oldest.
    if (int(history.size()) > server.rules().variable("guildChatMessageLimit"))
        history.erase(history.begin());
    // Every id in the ranks must belong to a player whom the server can find, as the result is
    // used at once.
    for (const auto& [id, rank] : speaker.guild->ranks)
        GameServer::tell(*server.find(id), GUILD_DALC, GuildCommand::CHAT_MESSAGE, heardBy(*server.find(id), line));
}

void sayPrivately(Player& speaker, Player& other, const std::string& text) {
    if (&speaker == &other)
        throw Refusal{ErrorCode::CANT_MESSAGE_YOURSELF};
    if (!other.online())
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    const Message line = lineOf(speaker, text).put(CHAT_SENDER, speaker.id()).put(CHAT_RECEIVER, other.id());
    GameServer::tell(speaker, CHAT_DALC, ChatCommand::PRIVATE_MESSAGE, line);
    GameServer::tell(other, CHAT_DALC, ChatCommand::PRIVATE_MESSAGE, heardBy(other, line));
    // Residents do not wait for answers. Otherwise the answer of one resident to another would
    // itself ask for an answer, and so on without end.
    if (other.resident && !speaker.resident)
        other.state<Whisperers>().ids.insert(speaker.id());
}

namespace {

template <std::size_t COUNT>
const char* anyOf(const GameServer& server, const char* const (&lines)[COUNT]) {
    return lines[server.random(COUNT)];
}

void answerWhispers(GameServer& server) {
    static constexpr const char* ANSWERS[] = {"Ha, well said.", "In a moment, my hands are full of fish.",
                                              "See you at the gate, then.", "All right, until later!"};
    // Each set is emptied as it is read, so a whisper that cannot be answered now is forgotten,
    // not put off. The tests come first because sayPrivately would throw for a muted resident or
    // an absent player, and the remaining answers would be lost.
    for (const auto& resident : server.players())
        for (int id : std::exchange(resident->state<Whisperers>().ids, {}))
            if (resident->online() && !isMuted(*resident) && server.find(id)->online())
                sayPrivately(*resident, *server.find(id), anyOf(server, ANSWERS));
}

// How many lines residents have whispered to a player unasked.
struct WhispersHeard {
    // Counted on the hearer, so that all resident friends together use up one list of whispers. It
    // has no NAME and is not saved, so the lines may come again after a restart.
    std::size_t count = 0;
};

// Now and then a resident speaks to the world or the guild. Rarely one whispers to a friend who is idle in a room: each
// line only once, because it opens a window over whatever the friend is doing.
void chatter(GameServer& server, Player& resident) {
    static constexpr const char* WORLD_LINES[] = {"Has anybody seen my cat?", "The carp are biting tonight.",
                                                  "Two more for the rift?",   "Good evening, everybody.",
                                                  "Mind the moths.",          "Who left the gate open?"};
    static constexpr const char* GUILD_LINES[] = {"Who took the last sausage?", "The hall needs more candles.",
                                                  "Anybody for a dungeon?", "Shall we go on the expedition tonight?"};
    static constexpr const char* WHISPERS[] = {"Psst. I know where the carp hide.", "Do you have a minute?"};
    // The odds hold for each call, and for whispers for each friend: four suitable friends mean
    // four draws of 1 in 80.
    constexpr int WORLD_ONE_IN = 7, GUILD_ONE_IN = 8, WHISPER_ONE_IN = 80, FIRST_LEVEL = 5;
    if (isMuted(resident))
        return;
    if (server.random(WORLD_ONE_IN) == 0)
        sayToWorld(server, resident, anyOf(server, WORLD_LINES));
    if (resident.guild && server.random(GUILD_ONE_IN) == 0)
        sayToGuild(server, resident, anyOf(server, GUILD_LINES));
    // The count is also the index of the next line: 0, then 1, and at 2 the size test ends the
    // whispers to this player. The draw stands last, so it is made only for friends who pass the
    // other tests.
    for (int id : resident.friends)
        if (Player& other = *server.find(id);
            other.session && !other.fight && other.get(CHARACTER_LEVEL) >= FIRST_LEVEL &&
            other.state<WhispersHeard>().count < std::size(WHISPERS) && server.random(WHISPER_ONE_IN) == 0)
            sayPrivately(resident, other, WHISPERS[other.state<WhispersHeard>().count++]);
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
    // Two separate statements, because both read from the same stream and the order in which a
    // call's arguments are evaluated is not fixed.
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
