// The town with a hundred players, sixty of whom walk about: a whole frame with their ways, animations and depth order,
// beside the quads that can be seen of it, drawn straight through SDL's renderer.
#include "Main.h"
#include "bench/Compare.h"
#include "bench/Game.h"
#include "bench/Straight.h"
#include "events/grid/GridEvent.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/GameServer.h"
#include "model/utility/Random.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"
#include "server/InstanceConstants.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"

using namespace ServerConstants;

namespace {

constexpr int PLAYERS = 100, WALKING = 60;

GridTile* somewhere(Grid& room) {
    GridTile* tile = nullptr;
    while (!tile || !tile->walkable)
        tile = room.getTileByID(Util::randomInt(0, int(room.tiles().size()) - 1));
    return tile;
}

// Gives a new target to every player who has arrived.
struct Guide : Object {
    void lead(GridObject& player) {
        player.addEventListener(GridEvent::MOVEMENT_END, this, &Guide::onEnd);
        send(player);
    }
    void onEnd(const GridEvent& event) { send(static_cast<GridObject&>(*event.target())); }
    static void send(GridObject& player) {
        Grid& room = *player.grid();
        player.setPath(room.generatePath(player, somewhere(room)));
    }
};

// The people of the local world, again and again.
Ref<Instance> makeTown(LocalWorld& world) {
    const Ref<Instance> town = Instance::fromMessage(Message().put(INSTANCE_ID, 1));
    const auto& people = world.game().players();
    for (int i = 0; i < PLAYERS; ++i)
        town->addPlayer(
            people[i % people.size()]->profile().put(CHARACTER_ID, i + 1).put(INSTANCE_TILE_ID, somewhere(*town)->id));
    return town;
}

}  // namespace

int main() {
    Game game;
    LocalWorld& world = game.world;
    Application& application = game.application;
    const Context& context = game.context;
    const Ref<Straight::Scene> scene = make<Straight::Scene>();
    const Ref<Instance> town = makeTown(world);
    scene->addChild(town);
    application.stage().addChild(scene);
    // Wait for the art.
    application.step(1000);
    const Ref<Guide> guide = make<Guide>();
    for (int i = 1; i <= WALKING; ++i)
        guide->lead(*town->getPlayer(i));
    GridObject& focus = *town->getPlayer(PLAYERS);
    focus.setTile(town->getTileByPosition(town->xCount() / 2, town->yCount() / 2));
    town->setFocus(&focus);
    town->updateCamera(false);
    Straight straight(context, 800, 480);
    const Comparison comparison = straight.compareFrames(600, *scene, application);
    std::printf("%d quads, %.0f %% of a core at 30 frames a second\n", straight.quads(), comparison.ours * 30 / 10);
    comparison.print("town");
}
