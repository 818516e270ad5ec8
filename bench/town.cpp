// The town with a hundred people, sixty of whom walk about: a whole frame with their ways, animations and depth order,
// beside the quads that can be seen of it, drawn straight through SDL's renderer.
#include "Main.h"
#include "bench/Compare.h"
#include "bench/Straight.h"
#include "localworld/LocalWorld.h"
#include "model/assets/AssetLoader.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Random.h"
#include "model/xml/XMLDocument.h"
#include "runtime/text/TextField.h"
#include "runtime/time/RunClock.h"
#include "ui/assets/ClipAsset.h"
#include "ui/assets/ImageAsset.h"
#include "ui/grid/Grid.h"

namespace {

constexpr int PEOPLE = 100, WALKING = 60;
constexpr double SCALE = 3;

struct Dressed : ClipAsset {
    Dressed() {
        const Ref<Clip> figure = make<Clip>("gallery/Figure");
        figure->setScale(SCALE);
        setObject(figure.get());
        complete();
    }
};

struct Person : GridObject {
    Person(Grid& room, GridTile* home, bool walks) : GridObject({.grid = &room, .tile = home}), walks(walks) {}

    void created() override {
        GridObject::created();
        setAsset(make<Dressed>());
        const Ref<TextField> name = make<TextField>();
        name->setText("Moonlit " + std::to_string(Util::randomInt(100, 999)));
        name->setOutlined(true);
        name->setPosition(-40, -140);
        addChild(name);
    }
    void checkActions() override;

    const bool walks;
};

struct Town : Grid {
    explicit Town(const XMLReader& room)
        : Grid({.width = room["width"].integer(), .height = room["height"].integer(), .size = room["size"].integer()}) {
        for (GridTile& tile : tiles())
            tile.walkable = room["walkable"].written[tile.id] == '0';
        const Ref<ImageAsset> ground = AssetLoader::getImageAsset("assets/instance/town.png", {.scale = SCALE});
        panel().contents().addChildAt(ground.get(), 0);
        for (const XMLReader& row : room.children("objects/object")) {
            const Ref<GridObject> thing = make<GridObject>(GridObjectOptions{
                .grid = this, .tile = getTileByID(row["tile"].integer()), .order = row["order"].integer()});
            thing->setOffset(row["offset"].point());
            if (row["asset"].exists())
                thing->setAsset(AssetLoader::getAsset("assets/instance/object/" + row["asset"].text(),
                                                      {.scale = SCALE, .definition = row["definition"].text()}));
            addObject(thing.get());
        }
        for (int i = 0; i < PEOPLE; ++i)
            people.push_back(make<Person>(*this, somewhere(), i < WALKING));
        for (const Ref<Person>& person : people)
            addObject(person.get());
        setFocus(people.back().get());
        people.back()->setTile(getTileByPosition(xCount() / 2, yCount() / 2));
    }

    GridTile* somewhere() {
        GridTile* tile = nullptr;
        while (!tile || !tile->walkable)
            tile = getTileByID(Util::randomInt(0, int(tiles().size()) - 1));
        return tile;
    }

    std::vector<Ref<Person>> people;
};

void Person::checkActions() {
    Town& town = static_cast<Town&>(*grid());
    if (walks)
        setPath(town.generatePath(*this, town.somewhere()));
}

}  // namespace

int main() {
    // Mesa draws on one thread for both, so that other programs disturb the measure less.
    setenv("LP_NUM_THREADS", "0", 0);
    Util::seedRandom(1);
    LocalWorld world;
    world.start();
    AppInfo::init(world.startParameters(), "");
    Application application({.offscreen = true, .steppedTime = true});
    const Context context;
    const Ref<Main> root = make<Main>(&application.stage());
    const XMLDocument rooms(Tables().documents().at("InstanceBook.xml"));
    const Ref<Straight::Scene> scene = make<Straight::Scene>();
    const Ref<Town> town = make<Town>(*rooms.root().children("instance").begin());
    scene->addChild(town);
    application.stage().addChild(scene);
    // The art comes.
    application.step(1000);
    town->updateCamera(false);
    for (const Ref<Person>& person : town->people)
        person->checkActions();
    Straight straight(context, 800, 480);

    auto ours = [&] {
        context.use();
        RunClock::step(33);
        return processorTimeOf([&] {
            application.pass(true);
            glFinish();
        });
    };
    auto theirs = [&] {
        straight.note(*scene, application);
        return processorTimeOf([&] { straight.draw(); });
    };
    ours();
    theirs();
    const Comparison comparison = compare(600, ours, theirs);
    std::printf("%d quads, %.0f %% of a core at 30 frames a second\n", straight.quads(), comparison.ours * 30 / 10);
    comparison.print("town");
}
