// Five against six at the highest speed, with projectiles, effects and numbers: a whole frame beside the quads that can
// be seen of it, drawn straight through SDL's renderer. Then a hundred fights, after which nothing may be left.
#include "ui/battle/Battle.h"

#include <malloc.h>

#include "Main.h"
#include "bench/Compare.h"
#include "bench/Game.h"
#include "bench/Straight.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/utility/Random.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"
#include "server/BattleConstants.h"
#include "server/DungeonConstants.h"

using namespace ServerConstants;

namespace {

// Nobody falls, so the field stays full for all of its turns.
Message recordFight(world::GameServer& server) {
    // The server has to know at least five players, as the first five are taken by index.
    std::vector<world::Fighter> people, monsters = world::Fighter::encounter(server, "crucible", 300);
    for (int place = 0; place < 5; place++)
        people.push_back(world::Fighter::ofPlayer(server, *server.players()[place]));
    std::ranges::copy(world::Fighter::encounter(server, "reeds", 300), std::back_inserter(monsters));
    for (auto* side : {&people, &monsters})
        for (world::Fighter& fighter : *side)
            fighter.health = fighter.healthTotal = 100'000;
    // The fighters get their health before the fight is made from them, and the recording is taken
    // after start(). The replay flag is added to that recording, which every battle here then
    // begins from.
    const auto fight = make<world::Fight>(server, world::Fight::ZONE, Message().put(DUNGEON_ID, 0), people, monsters);
    fight->start();
    return fight->recording().put(BATTLE_REPLAY, true);
}

// The speed is chosen before start(), as the last index of the table. The caller has to keep the
// returned Ref and hand the battle to end().
Ref<Battle> begin(const Message& entry, Sprite& scene) {
    const Ref<Battle> battle = Battle::fromMessage(entry);
    battle->field->speedIndex = int(std::size(BattleField::BATTLE_SPEEDS)) - 1;
    scene.addChild(battle);
    battle->start();
    return battle;
}

void end(Battle& battle) {
    battle.clear();
    battle.remove();
}

// Each battle is ended after the same step, however far it has come. The longer step at the end
// lets time pass without a battle before the caller counts what is left.
void playFights(int count, const Message& entry, Sprite& scene, Application& application) {
    for (int fight = 0; fight < count; fight++) {
        const Ref<Battle> battle = begin(entry, scene);
        application.step(3000);
        end(*battle);
    }
    application.step(5000);
}

}  // namespace

int main() {
    Game game;
    LocalWorld& world = game.world;
    Application& application = game.application;
    const Context& context = game.context;
    // setMe() gets a bare pointer, so this Ref has to live until setMe(nullptr) at the end.
    const Ref<Character> character = Character::fromMessage(world.game().loginRecord(*world.game().players()[0]));
    setMe(character.get());
    const Ref<Straight::Scene> scene = make<Straight::Scene>();
    application.stage().addChild(scene);
    const Message entry = recordFight(world.game());

    // The art comes, and the caches of pictures and glyphs fill.
    playFights(30, entry, *scene, application);
    // Counted after the thirty fights that fill the caches, so the difference after the next
    // hundred is what those fights themselves left.
    const int objects = Object::alive();
    const auto bytes = double(mallinfo2().uordblks);
    playFights(100, entry, *scene, application);
    std::printf("a hundred fights leave %d objects and %.0f kB\n", Object::alive() - objects,
                (double(mallinfo2().uordblks) - bytes) / 1000);

    const Ref<Battle> battle = begin(entry, *scene);
    application.step(3000);
    constexpr int FRAMES = 300;
    // 300 frames at 30 a second are 10,000 ms of game time. The empty callback draws nothing, and
    // the division gives the cost of one frame.
    const double ownShare = processorTimeOf([&] { application.advanceBy(FRAMES * 1000.0 / 30, [] {}); }) / FRAMES;
    Straight straight(context, 800, 480);
    const Comparison comparison = straight.compareFrames(600, *scene, application);
    // The records left tell whether the battle was still going on when the measuring ended; with 0
    // the queue had run out.
    std::printf("%d quads, %.3f ms a frame without drawing, %d records left\n", straight.quads(), ownShare,
                int(battle->queue->records().size()));
    comparison.print("battle");
    end(*battle);
    setMe(nullptr);
}
