// Plays the real game without a display, on stepped time, against a local world in the same process: for tests and for
// pictures of the running game.
//
//   Player player(world);
//   player.press("ServerSelectWindow/ServerSelectTile");
//   EXPECT_TRUE(player.see("CharacterLoginEmailWindow/loginBtn"));
//
// An object is named by its class or by its name in the layout; a path leads from one to another below it, at any
// depth.
#pragma once

#include <SDL_keycode.h>

#include <chrono>
#include <filesystem>
#include <map>
#include <string>
#include <thread>

#include "Main.h"
#include "localworld/LocalWorld.h"
#include "runtime/platform/Application.h"

class Player {
public:
    struct Options {
        // Beside those of the world.
        std::map<std::string, std::string> parameters = {};
        std::string language = "en";
        int width = 800, height = 480;
        // Whether the device has been played on before.
        bool keepSettings = false;
        // Whether the game begins with its logos.
        bool logos = false;
    };

    explicit Player(LocalWorld& world);
    Player(LocalWorld& world, const Options& options);
    ~Player();

    // The first one that can be seen, in the order in which they are drawn; nothing within some seconds of the game's
    // time is an error that names the path.
    DisplayObject& get(const std::string& path);
    // Whether it comes into sight within the time.
    bool see(const std::string& path, double seconds = 10);
    bool sees(const std::string& path) const { return find(path); }
    std::string text(const std::string& path);

    // Where a finger would: it fails if something else lies there.
    void press(const std::string& path);
    void press(Point stagePoint);
    // In place of what the field holds. ASCII only.
    void type(const std::string& path, const std::string& text);
    void key(SDL_Keycode code) { hold(code, 0.04); }
    void hold(SDL_Keycode code, double seconds);

    void step(double seconds) { _application->step(seconds * 1000); }
    template <class Condition>
    bool until(Condition condition, double seconds = 10) {
        for (double passed = 0; passed < seconds && !condition(); passed += 0.1) {
            step(0.1);
            // What the server says unasked takes real time.
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return condition();
    }
    void draw(const std::filesystem::path& png);

    Application& application() { return *_application; }

private:
    DisplayObject* find(const std::string& path) const;

    std::unique_ptr<Application> _application;
    Ref<Main> _root;
};
