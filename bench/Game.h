// The game with the local world's tables and nothing on its stage, for benchmarks that draw a scene.
#pragma once

#include "Main.h"
#include "bench/Straight.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/GameServer.h"
#include "model/book/Books.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Random.h"
#include "model/xml/XMLBook.h"
#include "runtime/platform/Log.h"

// What has to stand before the application starts.
struct GameSurroundings {
    GameSurroundings() {
        // Mesa draws on one thread for both, so that other programs disturb the measure less.
        setenv("LP_NUM_THREADS", "0", 0);
        setLogSink([](const std::string&) {});
        Util::seedRandom(1);
        world.start();
        AppInfo::init(world.startParameters(), "");
    }

    LocalWorld world;
};

struct Game : GameSurroundings {
    Game() {
        XMLBook::fromMessage(world.game().archive("en"));
        Books::init();
        root = make<Main>(&application.stage());
    }

    Application application{{.offscreen = true, .steppedTime = true}};
    const Context context;
    Ref<Main> root;
};
