// Plays the real game without a display, on stepped time, against a local world in the same process: for tests and for
// pictures of the running game. Time stands still while a message or a download is under way, so runs repeat exactly.
//
//   TownPlayer player;    // the veteran, in the town of a world of his own
//   player.press("FriendWindow/FriendTile[Mira]");
//   EXPECT_EQ(player.text("CharacterProfileWindow/nameTxt"), "Mira");
//
// A path names objects by class or by layout name; each step is searched at any depth below the one before.
//   Tile          the frontmost one in view
//   Tile[2]       the third one: indexes count from 0
//   Tile[Mira]    the one that shows this text, or else a text that contains it. Digits go in quotes: Tile['50']
//                 The tile of an item is also chosen by the item's name.
// A choice in brackets looks through all rows of a list and scrolls to the one it finds.
#pragma once

#include <SDL_keycode.h>

#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "Main.h"
#include "localworld/LocalWorld.h"
#include "runtime/net/Message.h"
#include "runtime/platform/Application.h"
#include "tools/player/Place.h"

namespace world {
class Player;
}

class Player {
public:
    struct Options {
        // Start parameters, beside those of the world.
        std::map<std::string, std::string> parameters = {};
        std::string language = "en";
        int width = 800, height = 480;
        // Whether each step draws its last frame. If not, only draw() does.
        bool drawsSteps = true;
        // Whether the device has been played on before.
        bool keepSettings = false;
        // Whether the game begins with its logos.
        bool logos = false;
        // Short for the start parameter, see AppInfo.h.
        int platform = 0;
        // Whether the world's residents walk about and talk.
        bool residents = false;

        // The following are for enterTown().
        // A new character in place of the veteran. Unless `popups` is set, he is named Wick and has no tutorial.
        bool newcomer = false;
        // Makes the character an administrator. The device of any administrator knows the password, so F11 opens the
        // console.
        bool admin = false;
        // Whether tutorial, stories and arrival popups may appear. Quiet.cpp is what keeps them away.
        bool popups = false;
        // Changes the character in the world just before the first login.
        std::function<void(world::Player&)> prepare = {};
    };

    explicit Player(LocalWorld& world);
    Player(LocalWorld& world, const Options& options);
    ~Player();

    // From the start screen into the town, by the platform's own way in. Throws if the town does not appear.
    void enterTown();
    // Ends the game and starts it again on the same device. The world keeps running.
    void restart();

    LocalWorld& world() { return _world; }
    // The logged-in character as the world has it.
    world::Player& character();
    // Runs a line of the world's console ("help" lists them), delivers its pushes, and returns its output.
    std::string command(const std::string& line);
    // The console's words for what a server sends and how it fails; command("clear") ends the failures.
    void push(const Place& place, const Message& message = Message());
    void refuse(const Place& place, int errorCode);
    void drop(const Place& place);
    void delay(const Place& place, int milliseconds);
    void garble(const Place& place);

    // Waits up to ten seconds of game time for the object, then throws an error that names the path.
    DisplayObject& get(const std::string& path);
    template <class T>
    T& get(const std::string& path) {
        return dynamic_cast<T&>(get(path));
    }
    // The first T that passes a test, in any row of a list: for tiles that show no text.
    template <class T, class Test>
    T& which(Test test) {
        return dynamic_cast<T&>(first([&](DisplayObject& object) {
            T* candidate = dynamic_cast<T*>(&object);
            return candidate && test(*candidate);
        }));
    }
    // Whether it appears within the time; whether it is gone within the time; whether it is there now.
    bool see(const std::string& path, double seconds = 10);
    bool gone(const std::string& path, double seconds = 10);
    bool sees(const std::string& path) const;
    // How many there are now, rows out of view included.
    int count(const std::string& path) const;
    // The text of a field; for any other object all its visible texts, one to a line.
    std::string text(const std::string& path);
    // Whether a text that contains `words` appears anywhere within the time.
    bool reads(const std::string& words, double seconds = 10);

    // These aim at the object's centre, as a finger would, and throw if something else covers it.
    void press(const std::string& path);
    void press(DisplayObject& object);
    void press(Point stagePoint);
    // On phones, a long press.
    void hover(const std::string& path);
    void hover(Point stagePoint);
    void drag(const std::string& from, const std::string& to);
    void drag(Point from, Point to);
    // Positive notches scroll up.
    void wheel(const std::string& path, int notches);
    Point centreOf(const std::string& path);

    // Replaces the content of an input field with any UTF-8 text.
    void type(const std::string& path, const std::string& text);
    // Types into the field that has the focus.
    void type(const std::string& text);
    void key(SDL_Keycode code) { hold(code, 0.04); }
    void hold(SDL_Keycode code, double seconds);

    void step(double seconds);
    // Steps until the condition holds, for at most that much game time. Returns the condition.
    template <class Condition>
    bool until(Condition condition, double seconds = 10) {
        return stepUntil([&] { return bool(condition()); }, seconds);
    }
    void draw(const std::filesystem::path& png);

    Application& application() { return *_application; }

private:
    void begin();
    void end();
    void signIn();
    void closePopups();
    bool stepUntil(const std::function<bool()>& condition, double seconds);
    void advance(double seconds);
    void release(Point stagePoint);
    void render();
    void awaitRest();
    DisplayObject& first(const std::function<bool(DisplayObject&)>& test);
    Point aimAt(DisplayObject& object, const std::string& name);

    LocalWorld& _world;
    Options _options;
    std::unique_ptr<Application> _application;
    Ref<Main> _root;
    Ref<Object> _residents;
    bool _prepared = false;
};

// A started world; as a base class, it is there before the player and outlives him.
struct OwnWorld {
    OwnWorld() { ownWorld.start(); }
    LocalWorld ownWorld;
};

// A player who stands in the town of a world of his own: TownPlayer player({.language = "zh", .platform = 1});
class TownPlayer : private OwnWorld, public Player {
public:
    TownPlayer() : TownPlayer(Options()) {}
    explicit TownPlayer(const Options& options) : Player(ownWorld, options) { enterTown(); }
};
