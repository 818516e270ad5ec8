/*
 * Drives a whole offscreen Application with stepped time and checks its frames, timers, input,
 * window size and file dialog. Time moves by request, so the moments noted in the log can be
 * compared to the millisecond. Input is pushed into SDL's own queue and comes out of
 * application.pass as events on the stage, where a Listener writes it down.
 */
#include "runtime/platform/Application.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "runtime/input/KeyboardEvent.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

struct Host : testing::Test {
    Application application{{.width = 200, .height = 100, .offscreen = true, .steppedTime = true}};
    // Taken from application, which therefore has to be declared before it.
    Stage& stage = application.stage();
    std::string log;
    // Callbacks are bound to this object, so resetting it ends them.
    Ref<Object> owner = make<Object>();

    // Writes entries such as timer@40, in milliseconds since begin, which a test has to set first.
    void note(const std::string& what) { log += what + "@" + std::to_string(RunClock::now() - begin) + " "; }
    std::int64_t begin = 0;
};

struct Listener : Object {
    explicit Listener(Host* host) : host(host) {
        Stage& stage = host->stage;
        stage.addEventListener(Stage::ENTER_FRAME, this, &Listener::onFrame);
        for (auto type : {MouseEvent::DOWN, MouseEvent::MOVE, MouseEvent::CLICK})
            stage.addEventListener(type, this, &Listener::onMouse);
        for (auto type : {KeyboardEvent::KEY_DOWN, KeyboardEvent::KEY_UP})
            stage.addEventListener(type, this, &Listener::onKey);
    }
    void onFrame() { host->note("frame"); }
    void onMouse(const MouseEvent& event) {
        heard += std::string(event.type()) + " " + std::to_string(int(event.stagePoint.x)) + "," +
                 std::to_string(int(event.stagePoint.y)) + "\n";
    }
    void onKey(const KeyboardEvent& event) {
        heard +=
            std::string(event.type()) + " " + std::to_string(event.keyCode) + (event.control ? " control" : "") + "\n";
    }

    // A plain pointer: the fixture must outlive the listener, which the tests hold in a local Ref.
    Host* host;
    std::string heard;
};

void pushMouse(SDL_EventType type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    // SDL_Event is a union, so the coordinates have to go into the member that belongs to the
    // type.
    if (type == SDL_MOUSEMOTION) {
        event.motion.x = x;
        event.motion.y = y;
    } else {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
    }
    SDL_PushEvent(&event);
}

void pushKey(SDL_EventType type, SDL_Keycode key) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.sym = key;
    SDL_PushEvent(&event);
}

TEST_F(Host, StepsFromFrameToFrameAndTimerToTimer) {
    // begin is read after a first pass, so that whatever this pass takes stays out of the noted
    // times.
    application.pass(true);
    begin = RunClock::now();
    Ref<Listener> listener = make<Listener>(this);
    Timers::after(40, owner.get(), [this] { note("timer"); });
    application.step(100);
    // The step halts at each frame and timer on its way. The frames fall on the thirds of 100,
    // rounded to 33, 67 and 100, and the timer comes between the first two.
    EXPECT_EQ(log, "frame@33 timer@40 frame@67 frame@100 ");
}

TEST_F(Host, KeepsTimeStillWhileAnAnswerIsOut) {
    application.pass(true);
    begin = RunClock::now();
    int rounds = 0;
    // Returning true says that an answer is still out. The clock stands still for these 20 rounds,
    // so the answer is noted at 0 and the timer at its 10.
    application.addPoller(owner.get(), [&] {
        if (++rounds == 20)
            note("answer");
        return rounds < 20;
    });
    Timers::after(10, owner.get(), [this] { note("timer"); });
    application.step(20);
    EXPECT_EQ(log, "answer@0 timer@10 ");

    rounds = 0;
    // With false the step does not wait for answers, so time runs on while the poller still asks
    // for more.
    application.step(20, false);
    EXPECT_LT(rounds, 20) << "a time-out can be tested";
    owner.reset();
    Turn::end();
    rounds = 0;
    application.step(20);
    EXPECT_EQ(rounds, 0) << "ends with its owner";
}

TEST_F(Host, HandsOnWhatTheSystemReports) {
    Ref<Listener> listener = make<Listener>(this);
    pushMouse(SDL_MOUSEMOTION, 1, 2);
    // Moves that follow each other are merged, and just the last position is heard.
    pushMouse(SDL_MOUSEMOTION, 3, 4);
    pushMouse(SDL_MOUSEBUTTONDOWN, 5, 6);
    pushMouse(SDL_MOUSEBUTTONUP, 5, 6);
    pushKey(SDL_KEYDOWN, SDLK_b);
    pushKey(SDL_KEYUP, SDLK_KP_ENTER);
    application.pass(false);
    // The key codes are not SDL's: b arrives as 66, the code of the capital letter, and Enter on
    // the number pad as 13, the carriage return.
    EXPECT_EQ(listener->heard, "mouseMove 3,4\nmouseDown 5,6\nclick 5,6\nkeyDown 66\nkeyUp 13\n");
    SDL_Event event{};
    event.type = SDL_QUIT;
    SDL_PushEvent(&event);
    application.pass(false);
    EXPECT_TRUE(application.quitting());
}

TEST_F(Host, TellsTheStageItsSize) {
    application.setWindowSize(300, 150);
    EXPECT_EQ(stage.stageWidth(), 300);
    EXPECT_EQ(stage.stageHeight(), 150);
}

// A program that answers as the system's dialog does.
TEST_F(Host, LetsThePlayerChooseAFile) {
    // The process id keeps test runs at the same time out of each other's folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("dialog" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    // The script prints its own arguments as if they were the chosen path, so the test can read
    // the command line back.
    std::ofstream(folder / "zenity") << "#!/bin/sh\nprintf '%s\\n' \"$*\"\n";
    std::filesystem::permissions(folder / "zenity", std::filesystem::perms::owner_all);
    std::string path = std::getenv("PATH");
    // Standing first in PATH, this zenity is found before an installed one.
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

    std::string chosen;
    Ref<Object> gone = make<Object>();
    // The owner is gone before an answer can be handed on, so this callback must not run.
    application.chooseFileToOpen("", "", gone.get(), [&](const std::filesystem::path&) { FAIL(); });
    gone.reset();
    application.chooseFileToOpen("Table $(id)", "*.xml", owner.get(), [&](const auto& file) { chosen = file; });
    // The dialog is another process and takes real time, so the loop waits, but for no more than
    // 5000 rounds.
    for (int i = 0; i < 5000 && chosen.empty(); ++i) {
        application.pass(false);
        SDL_Delay(1);
    }
    // The $(id) has to arrive letter for letter; a shell in between would have replaced it with
    // the output of a command.
    EXPECT_EQ(chosen, "--file-selection --title=Table $(id) --file-filter=*.xml");
    setenv("PATH", path.c_str(), 1);
    std::filesystem::remove_all(folder);
}

}  // namespace
