// What the local world keeps between runs, its clock, and the faults that reach beyond answers.
#include <fstream>

#include "localworld/Console.h"
#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/TimedEvent.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Storage.h"
#include "server/CharacterConstants.h"
#include "server/EventConstants.h"
#include "server/GuildConstants.h"
#include "tests/play/WorldClient.h"

namespace {

using namespace ServerConstants;

struct Diary {
    static constexpr const char* NAME = "diary";
    void keep(world::Archive& archive) { archive("pages", pages)("finds", finds)("seen", seen)("mood", mood); }

    std::vector<std::string> pages;
    std::map<std::pair<int, int>, world::Items> finds;
    std::vector<bool> seen;
    double mood = 0;
};

struct SavedWorldTest : testing::Test {
    void TearDown() override {
        world.stop();
        setLogSink(nullptr);
        Http::clear();
        Timers::clear();
        Turn::end();
        std::filesystem::remove_all(file.parent_path());
    }

    Ref<WorldClient> connect() {
        const Ref<WorldClient> client = make<WorldClient>(world);
        EXPECT_TRUE(client->enter());
        return client;
    }
    void restart(bool afresh = false) {
        world.stop();
        world.start({.file = file, .afresh = afresh});
    }

    const std::filesystem::path file = storageFolder() / "saved" / "world.save";
    LocalWorld world;
};

TEST_F(SavedWorldTest, IsFoundAgainAfterARestart) {
    restart();
    const std::map<std::string, std::string> address = world.startParameters();
    restart();
    EXPECT_EQ(world.startParameters(), address);
    connect();
}

TEST_F(SavedWorldTest, KeepsAccountsCharactersGuildsAndFeatureState) {
    const std::string account = R"({cha3: "wren@lampwick.org", use1: "secret"})";
    const Diary diary{{"", "3:a", std::string("\0\xff", 2)}, {{{1, -2}, {{3, 4, 5}}}}, {true, false}, 0.1};
    restart();
    const Ref<WorldClient> client = connect();
    client->ask(4, 3, account);
    client->ask(1, 1, R"({cha2: "Wren", cha12: true, cha20: 9})");
    const Message veteran = connect()->ask(4, 1, R"({use3: "veteran"})");
    world.game().find("Wren")->state<Diary>() = diary;
    world.game().guilds.at(1).rankPermissions[world::Guild::OFFICER][world::Guild::KICK] = false;
    const std::size_t people = world.game().players().size();

    // Twice: state that nobody asks for during a run must not get lost.
    restart();
    restart();
    EXPECT_EQ(world.game().players().size(), people);
    EXPECT_TRUE(connect()->ask(4, 2, R"({cha3: "wren@lampwick.org", use1: "guess"})").has(ERROR_CODE));
    const Message wren = connect()->ask(4, 2, account);
    EXPECT_EQ(wren.get(CHARACTER_NAME), "Wren");
    EXPECT_EQ(wren.get(CHARACTER_HAIR), 9);
    const Diary& kept = world.game().find("Wren")->state<Diary>();
    EXPECT_EQ(std::tie(kept.pages, kept.seen, kept.mood), std::tie(diary.pages, diary.seen, diary.mood));
    EXPECT_EQ(kept.finds.at({1, -2}).at(0).quantity, 5);
    const Message again = connect()->ask(4, 1, R"({use3: "veteran"})");
    EXPECT_EQ(again.get(CHARACTER_ID), veteran.get(CHARACTER_ID));
    EXPECT_EQ(again.get(GUILD_INITIALS), "LAMP");
    EXPECT_EQ(again.get(CHARACTER_FRIENDS).size(), veteran.get(CHARACTER_FRIENDS).size());
    EXPECT_FALSE(again.get(GUILD_PERMISSIONS).at(world::Guild::KICK));

    restart(true);
    EXPECT_FALSE(world.game().find("Wren"));
    EXPECT_GT(connect()->ask(4, 1, R"({use3: "veteran"})").get(CHARACTER_ID), veteran.get(CHARACTER_ID))
        << "the devices keep what the old character has seen by its id";
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".old-1"));
}

TEST_F(SavedWorldTest, KeepsTheTeamOfEachKindOfRunWithoutLostFriends) {
    const struct {
        int team, family, command;
        std::string values;
    } runs[] = {{1, 0, 5, "zon0: 1, zon1: 12, zon2: 0"},
                {3, 0, 6, "rai0: 1, zon1: 0"},
                {4, 11, 0, "eve11: 1"},
                {5, 12, 0, "eve11: 1"},
                {7, 14, 0, "eve11: 1"},
                {8, 17, 0, "zon1: 1, eve11: 5, act7: true"}};
    restart();
    const int ysolt = world.game().find("Ysolt")->id();
    const std::string team = ", tmts0: [{tmts1: 1, tmts2: 2}, {tmts1: " + std::to_string(ysolt) + ", tmts2: 1}]}";
    for (const auto& run : runs) {
        const Ref<WorldClient> client = connect();
        client->ask(4, 1, R"({use3: "veteran"})");
        world.game().find("Maren")->friends.insert(ysolt);
        EXPECT_EQ(client->ask(run.family, run.command, "{" + run.values + team).get(ERROR_CODE), 0) << run.team;
    }
    world.game().find("Maren")->friends.erase(ysolt);
    restart();
    const Messages kept = connect()->ask(4, 1, R"({use3: "veteran"})").get(CHARACTER_TEAMS);
    ASSERT_EQ(kept.size(), std::size(runs));
    for (std::size_t i = 0; i < kept.size(); ++i) {
        EXPECT_EQ(kept[i].get(TEAM_TYPE), runs[i].team);
        EXPECT_EQ(kept[i].get(TEAMMATES).size(), 1u) << runs[i].team;
    }
}

TEST_F(SavedWorldTest, SetsADamagedFileAside) {
    restart();
    world.stop();
    const std::string whole = readFile(file).value();
    std::string flipped = whole;
    flipped[whole.size() / 2] ^= 1;
    int number = 0;
    for (const std::string& damaged : {whole.substr(0, whole.size() - 1), flipped, std::string()}) {
        int warnings = 0;
        setLogSink([&](const std::string& line) { warnings += line.find("is damaged") != line.npos; });
        std::ofstream(file, std::ios::binary) << damaged;
        restart();
        setLogSink(nullptr);
        EXPECT_EQ(warnings, 1);
        EXPECT_EQ(readFile(file.string() + ".damaged-" + std::to_string(++number)), damaged);
        EXPECT_TRUE(world.game().find("Mira"));
        world.stop();
    }
}

TEST_F(SavedWorldTest, TheClockStaysMovedOn) {
    restart();
    connect()->ask(4, 1, R"({use3: "veteran"})");
    world.game().find("Maren")->put(CHARACTER_TICKETS, 0);
    Console(world).execute("clock 2d");
    restart();
    const Ref<WorldClient> client = connect();
    EXPECT_NEAR(double(dateOf(client->welcome.get(SERVER_TIME)) - std::time(nullptr)), 2 * 86400, 600);
    EXPECT_GT(client->ask(4, 1, R"({use3: "veteran"})").get(CHARACTER_TICKETS), 0);
}

TEST_F(SavedWorldTest, AnEventThatHasEndedRunsAgainOnlyInANewSeason) {
    const auto logIn = [this] {
        const Ref<WorldClient> client = connect();
        client->ask(4, 1, R"({use3: "veteran"})");
        return client;
    };
    restart();
    logIn();
    world::TimedEvent::running(world.game(), world::TimedEvent::GAUNTLET).score(*world.game().find("Maren"), 700, 99);
    Console(world).execute("clock 62m");
    EXPECT_EQ(logIn()->ask(12, 2).get(EVENT_ID), 1);

    restart();
    EXPECT_FALSE(world::TimedEvent::current(world.game(), world::TimedEvent::GAUNTLET)) << "it does not run again";
    world::TimedEvent::running(world.game(), world::TimedEvent::RIFT).score(*world.game().find("Maren"), 700, 99);
    Console(world).execute("clock 8d");
    restart();
    Ref<WorldClient> client = logIn();
    EXPECT_EQ(client->ask(12, 1, "{eve0: 1}").get(EVENT_POINTS, -1), 0);
    EXPECT_EQ(client->ask(12, 3, "{eve0: 1}").get(ITEM_LIST).size(), 3u) << "what was earned has waited";
    EXPECT_EQ(client->ask(11, 2).get(EVENT_ID), 2) << "the rift has ended while the world was shut";
    EXPECT_EQ(client->ask(11, 1, "{eve0: 2}").get(EVENT_POINTS, -1), 0) << "and runs anew";
    Console(world).execute("clock 62m");
    client = logIn();
    EXPECT_EQ(client->ask(12, 2).get(EVENT_ID), -1);
    EXPECT_EQ(client->ask(12, 3, "{eve0: 1}").get(ERROR_CODE), ErrorCode::EVENT_ALREADY_LOOTED);
}

TEST_F(SavedWorldTest, FaultsReachPushesAndRoomsAndKeepTheOrder) {
    world.start();
    const Ref<WorldClient> client = connect();
    client->ask(4, 1, R"({use3: "veteran"})");
    client->next(0, 2);
    Console console(world);
    for (const char* line : {"delay 0.30 50", "drop 0.31", "push 0 30", "push 0 31", "push 0 32"})
        console.execute(line);
    client->heard.clear();
    ASSERT_FALSE(client->next(0, 32).empty());
    ASSERT_EQ(client->heard.size(), 1u);
    EXPECT_EQ(client->heard[0].get(ACTION_TYPE), 30);

    console.execute("refuse room.2 53");
    client->send("{act0: 2, ins2: 700}", ServerExtensions::INSTANCE_EXTENSION, client->room);
    EXPECT_TRUE(comes([&] { return client->heardInRoom(2).get(ERROR_CODE) == 53; }));
}

}  // namespace
