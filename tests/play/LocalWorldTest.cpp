#include <openssl/evp.h>

#include <algorithm>
#include <random>

#include "WorldClient.h"
#include "extensions/ServerExtension.h"
#include "localworld/Console.h"
#include "localworld/WebServer.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/People.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/DungeonConstants.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/InstanceConstants.h"
#include "server/MerchantConstants.h"

namespace {

using namespace ServerConstants;

std::string toBase64(const std::string& text) {
    std::string data(text.size() * 4 / 3 + 4, '\0');
    data.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(data.data()),
                                reinterpret_cast<const unsigned char*>(text.data()), int(text.size())));
    return data;
}

struct LocalWorldTest : testing::Test {
    void SetUp() override { world.start(); }
    void TearDown() override {
        world.stop();
        Http::clear();
        Timers::clear();
        Turn::end();
    }

    HttpResponse download(const std::string& file, const std::string& posted = "") {
        const Ref<Object> owner = make<Object>();
        std::optional<HttpResponse> answer;
        HttpRequest request;
        request.url = world.startParameters().at("serverUrl") + file;
        if (!posted.empty())
            request.form = {{"data", posted}};
        Http::send(request, owner.get(), [&](const HttpResponse& response) { answer = response; });
        EXPECT_TRUE(comes([&] { return answer.has_value(); }));
        return answer.value_or(HttpResponse());
    }
    // A client that plays with an account of its own.
    Ref<WorldClient> player(const std::string& name) {
        const Ref<WorldClient> client = make<WorldClient>(world);
        EXPECT_TRUE(client->enter());
        EXPECT_FALSE(client->ask(4, 3, "{cha3: \"" + name + "\", use1: \"secret\"}").has(ERROR_CODE));
        EXPECT_EQ(client->ask(1, 1, "{cha2: \"" + name + "\", cha12: true}").get(CHARACTER_NAME), name);
        return client;
    }

    LocalWorld world;
};

TEST_F(LocalWorldTest, ServesItsFilesWellAndBadly) {
    EXPECT_NE(download("Servers.xml?v=7").body.find("lampwick-2.xml"), std::string::npos);
    EXPECT_EQ(download("SwfVersion.txt").body, world.startParameters().at("swfVersion"));
    EXPECT_EQ(download("content/nothing.txt").status, 404);
    EXPECT_EQ(download("content/%2e%2e/%2e%2e/CMakeLists.txt").status, 404);
    const std::string well = download("MobileVersion.xml").body;

    world.faults().set("MobileVersion.xml", {Fault::REFUSE, 503});
    EXPECT_EQ(download("MobileVersion.xml").status, 503);
    world.faults().set("MobileVersion.xml", {Fault::DROP});
    EXPECT_FALSE(download("MobileVersion.xml").ok);
    world.faults().set("MobileVersion.xml", {Fault::GARBLE});
    const HttpResponse garbled = download("MobileVersion.xml");
    EXPECT_TRUE(garbled.ok && garbled.body.size() == well.size() && garbled.body != well);
    world.faults().set("MobileVersion.xml", {Fault::DELAY, 50});
    const std::int64_t start = RunClock::now();
    EXPECT_EQ(download("MobileVersion.xml").body, well);
    EXPECT_GE(RunClock::now() - start, 50);
    EXPECT_TRUE(download("SwfVersion.txt").ok) << "the others are not touched";
}

TEST_F(LocalWorldTest, KnowsItsPlayersAgain) {
    Ref<WorldClient> client = player("Wren");
    EXPECT_EQ(client->welcome.get(SERVER_ID), "lampwick-1");
    EXPECT_FALSE(client->welcome.get(XMLS).empty());
    client->ask(1, 6, "{cha32: true, cha95: [{ite0: 3, ite1: 2}]}");
    client->ask(4, 4);
    EXPECT_EQ(client->ask(1, 26).get(ERROR_CODE), ErrorCode::ALREADY_LOGGED_OUT);
    EXPECT_EQ(client->ask(4, 2, R"({cha3: "Wren", use1: "guess"})").get(ERROR_CODE),
              ErrorCode::PASSWORD_OR_USERNAME_INCORRECT);
    EXPECT_EQ(client->ask(4, 3, R"({cha3: "Wren", use1: "secret"})").get(ERROR_CODE), ErrorCode::EMAIL_IN_USE);

    Ref<WorldClient> elsewhere = make<WorldClient>(world, "lampwick-2");
    ASSERT_TRUE(elsewhere->enter());
    const Message record = elsewhere->ask(4, 2, R"({cha3: "Wren", use1: "secret"})");
    EXPECT_EQ(record.get(CHARACTER_NAME), "Wren");
    EXPECT_TRUE(record.get(CHARACTER_AUTO_PILOT));
    EXPECT_EQ(record.get(CHARACTER_LOCKED_ITEMS).size(), 1u);
    EXPECT_FALSE(elsewhere->next(0, 2).empty()) << "the way into the town comes by itself";
}

TEST_F(LocalWorldTest, LetsPlayersMeet) {
    Ref<WorldClient> wren = player("Wren"), rill = player("Rill");
    const Message line = rill->ask(8, 1, R"({chat0: "Good evening"})");
    EXPECT_EQ(toText(wren->next(8, 1)), toText(line));
    EXPECT_EQ(line.get(CHARACTER_NAME), "Rill");
    wren->ask(3, 1, R"({cha2: "rill"})");
    const int id = rill->next(3, 2).get(CHARACTER_ID);
    EXPECT_TRUE(rill->ask(3, 3, "{cha1: " + std::to_string(id) + "}").get(USER_ONLINE));
    EXPECT_EQ(wren->next(3, 5).get(CHARACTER_NAME), "Rill");
    const std::string duel = "{cha1: " + std::to_string(id) + ", use5: true}";
    EXPECT_EQ(rill->ask(5, 8, duel).get(ERROR_CODE), ErrorCode::DUEL_REQUESTS_DISABLED) << "a beginner";
    world.game().find(id)->put(CHARACTER_LEVEL, 5);
    EXPECT_FALSE(rill->ask(5, 8, duel).has(ERROR_CODE));
    EXPECT_EQ(wren->next(5, 13).get(CHARACTER_NAME), "Rill");
}

TEST_F(LocalWorldTest, AGuildHearsOfANewOfficerBeforeHeLogsIn) {
    const Ref<WorldClient> maren = make<WorldClient>(world), osric = make<WorldClient>(world);
    ASSERT_TRUE(maren->enter() && osric->enter());
    maren->ask(4, 1, R"({use3: "veteran"})");
    maren->heard.clear();
    const int id = osric->ask(4, 1, R"({use3: "moderator"})").get(CHARACTER_ID);
    EXPECT_EQ(maren->next(9, 20).get(CHARACTER_NAME), "Osric");
    EXPECT_EQ(maren->next(0, 8).get(CHARACTER_ID), id);
}

TEST_F(LocalWorldTest, ANewPlayerIsBefriendedByARenamedResident) {
    world::Player& mira = *world.game().find("Mira");
    mira.put(CHARACTER_NAME, "Mirabel");
    const Ref<WorldClient> client = player("Wren");
    EXPECT_TRUE(world.game().find("Wren")->friends.contains(mira.id()));
}

TEST_F(LocalWorldTest, SeveralStacksOfAnItemAreTakenOnlyIfThereIsEnoughForAll) {
    world::Player& mira = *world.game().find("Mira");
    const world::Item ore(2, world::MATERIAL, 2);
    mira.give({{ore.id, ore.type, 3}});
    EXPECT_THROW(mira.take({ore, ore}), world::Refusal);
    EXPECT_EQ(mira.quantity(ore), 3);
}

TEST_F(LocalWorldTest, IsAliveWithPeople) {
    Ref<WorldClient> client = make<WorldClient>(world);
    ASSERT_TRUE(client->enter());
    const Message record = client->ask(4, 1, R"({use3: "veteran"})");
    EXPECT_EQ(record.get(CHARACTER_LEVEL), 30);
    EXPECT_EQ(record.get(GUILD_INITIALS), "LAMP");
    EXPECT_FALSE(record.get(CHARACTER_FRIENDS).empty());
    EXPECT_EQ(client->next(0, 2).get(INSTANCE_PLAYERS).size(), 1u);

    const Ref<world::Bustle> bustle = make<world::Bustle>(world.game());
    for (int i = 0; i < 100; i++) {
        RunClock::step(10'000);
        Timers::run();
        MessageStream::run();
    }
    RunClock::reset();
    EXPECT_FALSE(client->next(8, 1).get(CHAT_MESSAGE).empty());
    EXPECT_GT(client->next(0, 8).get(CHARACTER_ID), 0);
    EXPECT_GT(client->heardInRoom(2).get(INSTANCE_TILE_ID), 0);
}

// Lets the server play for the client until the battle is over, and returns whether it is won. After a fight
// with a wild familiar the results must be asked for.
bool winsFight(WorldClient& client) {
    constexpr int COMPLETE = 10, VICTORY = 11;
    const auto has = [](const Message& news, int type) {
        return std::ranges::any_of(news.get(BATTLE_QUEUE),
                                   [=](const Message& m) { return m.get(ACTION_TYPE) == type; });
    };
    Message news = client.next(0, 0);
    for (int turn = 0; turn < 100 && !has(news, COMPLETE); turn++) {
        client.send("{dal0: 10, act0: 5, bat57: true}");
        news = client.next(10, 1);
    }
    if (has(news, VICTORY))
        return true;
    client.send("{dal0: 10, act0: 4}");
    for (news = client.next(10, 1); news.get(BATTLE_QUEUE).empty() && !news.empty();)
        news = client.next(10, 1);
    return !news.get(BATTLE_QUEUE).empty() && news.get(BATTLE_QUEUE)[0].get(BATTLE_VICTORY);
}

TEST_F(LocalWorldTest, HasDungeonsToPlayThrough) {
    constexpr int COMPLETE = 9;
    Ref<WorldClient> client = make<WorldClient>(world);
    ASSERT_TRUE(client->enter());
    const Message record = client->ask(4, 1, R"({use3: "veteran"})");
    ASSERT_FALSE(client->next(0, 2).empty());
    EXPECT_FALSE(client->ask(0, 5, "{zon0: 1, zon1: 2, zon2: 0, tmts0: [{tmts1: 1, tmts2: 2}]}").has(ERROR_CODE));
    const Message dungeon = client->next(0, 1);
    ASSERT_FALSE(dungeon.get(DUNGEON_PLAYERS).empty());
    const int room = dungeon.get(SERVER_ROOM_ID);
    EXPECT_EQ(dungeon.get(DUNGEON_PLAYERS)[0].get(DUNGEON_ENTITIES).size(), 2u);
    // Everything there, with the enemies last.
    Messages nodes = dungeon.get(DUNGEON_NODES);
    std::ranges::stable_sort(nodes, {}, [](const Message& node) { return node.get(DUNGEON_OBJECT_TYPE, 9) == 0; });
    for (const Message& node : nodes) {
        if (node.get(DUNGEON_NODE_EMPTY))
            continue;
        const std::string place = "[" + std::to_string(node.get(DUNGEON_NODE_ROW)) + "]";
        const std::string column = "[" + std::to_string(node.get(DUNGEON_NODE_COLUMN)) + "]";
        client->heard.clear();
        client->send("{act0: 5, dun11: " + place + ", dun12: " + column + "}", ServerExtensions::DUNGEON_EXTENSION,
                     room);
        if (node.get(DUNGEON_OBJECT_TYPE) == 0) {
            EXPECT_TRUE(winsFight(*client));
        }
        EXPECT_TRUE(comes([&] { return !client->heard.empty(); })) << toText(node);
        if (!client->heardInRoom(COMPLETE).empty())
            break;
    }
    EXPECT_FALSE(client->heardInRoom(COMPLETE).get(ITEM_LIST).empty());
    client->send("{act0: 1}", ServerExtensions::DUNGEON_EXTENSION, room);
    EXPECT_FALSE(client->next(0, 2).empty()) << "back to town";
    client->ask(4, 4);
    const Message after = client->ask(4, 1, R"({use3: "veteran"})");
    EXPECT_GT(after.get(CHARACTER_EXP), record.get(CHARACTER_EXP));
    EXPECT_EQ(after.get(CHARACTER_ZONES)[0].get(ZONE_NODE_COMPLETES)[2], 2);
}

TEST_F(LocalWorldTest, KeepsAccountOfWhatIsBoughtAndMade) {
    struct Case {
        const char* what;
        int family, command;
        const char *values, *answer;
    };
    static const Case CASES[] = {
        {"an offer", 7, 1, "{ite0: 2, ite1: 4, ite2: 3, curr0: 1, curr2: 120}", "cha9: 49880"},
        {"the same at a wrong price", 7, 1, "{ite0: 2, ite1: 4, ite2: 3, curr0: 1, curr2: 40}", "err0: 40"},
        {"the same in a wrong currency", 7, 1, "{ite0: 2, ite1: 4, ite2: 3, curr0: 2, curr2: 120}", "err0: 42"},
        {"more than he can pay for", 7, 1, "{ite0: 4, ite1: 4, ite2: 500, curr0: 2, curr2: 5000}", "err0: 21"},
        {"a second unique item", 7, 1, "{ite0: 63, ite1: 1, ite2: 1, curr0: 2, curr2: 900}", "err0: 116"},
        {"gold", 7, 1, "{ite0: 1, ite1: 5, ite2: 1, curr0: 2, curr2: 5}", "ite3: [{ite0: 1, ite1: 3, ite2: 1000}]"},
        {"a good rest", 7, 1, "{ite0: 7, ite1: 5, ite2: 1, curr0: 2, curr2: 10}", "ite3: [{ite0: 4, ite1: 3, ite2: "},
        {"a better dagger", 7, 4, "{ite0: 2, ite1: 1, cra0: 0}", "ite4: {ite3: [{ite0: 101, ite1: 1, ite2: 1}]}"},
        {"another one, without a dagger", 7, 4, "{ite0: 2, ite1: 1, cra0: 0}", "err0: 36"},
        {"a fusion without its recipe", 7, 7, "{ite0: 2}", "err0: 98"},
        {"the recipe", 7, 6, "{cra0: 4}", "ite0: 2, ite1: 7"},
        {"the fusion", 7, 7, "{ite0: 2}", "ite0: 10"},
        {"an enchantment", 1, 29, "{ench2: 1}", "ench1: 4L"},
        {"the same, put on", 1, 30, "{ench9: 2, ench1: 4L}", "ench8"},
        {"a mount", 1, 37, "{moun2: 1}", "moun1: 2L"},
        {"the same, ridden", 1, 38, "{moun1: 2L}", "moun6: 2L"},
        {"its first reroll", 1, 40, "{moun1: 2L}", "ite5: {ite3: [{ite0: 10, ite1: 2, ite2: 1}]}"},
        {"its second, which costs more", 1, 40, "{moun1: 2L}", "ite5: {ite3: [{ite0: 10, ite1: 2, ite2: 2}]}"},
        {"its first rank", 1, 42, "{moun1: 2L}", "moun4: 1"},
        {"its second, out of reach", 1, 42, "{moun1: 2L}", "err0: 36"},
        {"a familiar's place in the stable", 1, 28, "{fam1: 1}", "fam2: 3"},
        {"a rune", 1, 17, "{ite0: 1, run2: 1}", "run0: [1, 1, "},
        {"all stat points back", 1, 7, "{ite0: 14, ite2: 1}", "cha19: 95"},
        {"something for shells", 16, 3, "{ite0: 0, ite2: 1}", "ite5"},
    };
    Ref<WorldClient> client = make<WorldClient>(world);
    ASSERT_TRUE(client->enter());
    client->ask(4, 1, R"({use3: "veteran"})");
    for (const Case& each : CASES) {
        const std::string answer = toText(client->ask(each.family, each.command, each.values));
        EXPECT_NE(answer.find(each.answer), answer.npos) << each.what << ": " << answer;
    }
}

TEST_F(LocalWorldTest, HandsOutWhatIsPaidFor) {
    world.game().payments().goodsDelay = 0;
    Ref<WorldClient> client = player("Wren");
    const std::string id = std::to_string(world.game().find("Wren")->id());
    const std::string store = "mobile/IOSValidate.php/", channel = "quillMarchPay/commonPay/commonPay.php/";
    const struct {
        std::string shop, order;
        const char* answer;
        int credits;
    } cases[] = {
        {store, R"({"receipt": "ormsgate.gems1#7", "charID": )" + id + "}", R"({"error":0})", 180},
        {store, R"({"receipt": "ormsgate.gems1#7", "charID": )" + id + "}", R"({"error":-2})", 180},
        {store, R"({"receipt": "ormsgate.gems1#8", "charID": )" + id + "}", R"({"error":0})", 260},
        {store, R"({"receipt": "ormsgate.nothing#9", "charID": )" + id + "}", R"({"error":-1})", 260},
        {store, "[3", R"({"error":-1})", 260},
        {channel, R"({"sProductIndex": "ormsgate.gems2", "sUserId": ")" + id + "\"}", R"({"error":0})", 710},
        {channel, R"({"sProductIndex": "ormsgate.gems2", "sUserId": "nobody"})", R"({"error":0})", 710},
    };
    for (const auto& [shop, order, answer, credits] : cases) {
        EXPECT_EQ(download(shop, toBase64(order)).body, answer) << order;
        EXPECT_EQ(client->ask(1, 34).get(CHARACTER_CREDITS), credits) << order;
    }
    client->ask(7, 9, "{pay0: 1}");
    EXPECT_EQ(client->ask(7, 10).get(PAYMENT_CREDITS), 450);
    EXPECT_TRUE(client->ask(7, 10).has(ERROR_CODE)) << "paid once";
}

TEST_F(LocalWorldTest, AnswersBadlyWhenToldTo) {
    Ref<WorldClient> client = player("Wren");
    Console console(world);
    console.execute("refuse 1.26 44");
    EXPECT_EQ(client->ask(1, 26).get(ERROR_CODE), 44);
    console.execute("garble 1.26");
    EXPECT_EQ(client->ask(1, 26).get(CHARACTER_ENERGY.as<std::string>()), "?");
    console.execute("delay 1.26 50");
    const std::int64_t start = RunClock::now();
    EXPECT_TRUE(client->ask(1, 26).has(CHARACTER_ENERGY));
    EXPECT_GE(RunClock::now() - start, 50);
    console.execute("drop 1");
    client->send("{dal0: 1, act0: 11}");
    EXPECT_TRUE(client->ask(0, 7).has(CHARACTER_IDS));
    for (const Message& message : client->heard)
        EXPECT_NE(message.get(DALC_ID), 1) << toText(message);
    console.execute("push 0 4 {cha1: 7}");
    EXPECT_EQ(client->next(0, 4).get(CHARACTER_ID), 7);
}

// Every request and whatever rooms hear, with values that make little sense or none, by a rich administrator and by one
// who is not even logged in.
TEST_F(LocalWorldTest, SurvivesWhateverAClientSays) {
    static constexpr const char* KEYS[] = {
        "cha1",  "cha2",  "ite0",  "ite1",   "ite2",  "ite3",  "curr0", "curr2", "run2",  "ench1", "ench9",
        "moun1", "fam1",  "gui0",  "gui2",   "gui4",  "gui12", "gui16", "cra0",  "dail1", "bra1",  "bra2",
        "bra4",  "bra6",  "chat8", "chat16", "ite10", "cha17", "cha11", "zon0",  "zon1",  "zon2",  "rai0",
        "act7",  "eve11", "use5",  "bra7",   "bra3",  "ins0",  "ins2",  "fis6",  "dun11", "dun12", "dun18",
        "bat22", "bat7",  "bat2",  "tmts1",  "eve0",  "tmts0", "cha16", "run0",  "use3",  "ench2", "moun2"};
    static constexpr const char* VALUES[] = {"-1",     "2147483647", "-2147483648", "-1L",
                                             "1L",     "true",       "\"\"",        "\"Wren\"",
                                             "int[]",  "[0]",        "[2, -5, 99]", "[1, 1]",
                                             "bool[]", "[]",         "[{}]",        "{}",
                                             "0.5",    "<00>",       "long[]",      "[{ite0: 1, ite1: 2, ite2: 1}]"};
    setLogSink([](const std::string&) {});
    std::mt19937 random;
    const auto nonsense = [&](int family, int command) {
        std::string text = "{dal0: " + std::to_string(family) + ", act0: " + std::to_string(command);
        for (const char* key : KEYS)
            if (random() % 3 > 0)
                text += std::string(", ") + key + ": " +
                        (random() % 3 > 0 ? std::to_string(random() % 6) : VALUES[random() % std::size(VALUES)]);
        return text + "}";
    };
    Ref<WorldClient> rich = make<WorldClient>(world), nobody = make<WorldClient>(world);
    ASSERT_TRUE(rich->enter() && nobody->enter());
    const int id = rich->ask(4, 1, R"({use3: "veteran"})").get(CHARACTER_ID);
    Console(world).execute("set " + std::to_string(id) + " {cha15: true, cha10: 1000000, cha71: 1000, cha83: 1000}");
    Console(world).execute("password Moth");
    ASSERT_FALSE(rich->ask(2, 1, "{use1: \"" + ServerExtension::generateHash("Moth") + "\"}").has(ERROR_CODE));
    for (int round = 0; round < 4; round++)
        for (int family = 0; family < FAMILY_COUNT; family++)
            for (int command = 0; command < 50; command++) {
                // Both would log in as the same player, and throw each other out.
                if (family == USER_DALC && command < 5)
                    continue;
                for (WorldClient* client : {rich.get(), nobody.get()})
                    for (const char* extension : {ServerExtensions::SERVER_EXTENSION, "AnyRoom"})
                        client->send(nonsense(family, command), extension, client->room);
                MessageStream::run();
                Timers::run();
            }
    EXPECT_TRUE(comes([&] { return rich->heard.size() > 1000; }));
    EXPECT_FALSE(rich->lost || nobody->lost);
    EXPECT_TRUE(player("Rill")->ask(0, 7).has(CHARACTER_IDS));
}

}  // namespace
