// Plays the real client at random while the local world misbehaves. It knows no window: whatever listens for the
// pointer is pressed, the seldom pressed first. Now and then it goes to a stop of the tour, and plays on from there.
// main.cpp lists its options and what it prints.
#pragma once

#include <deque>
#include <random>

#include "tests/monkey/Lookout.h"
#include "tools/player/Player.h"

class Monkey {
    // A stop of the tour, and the steps that lead there from the town.
    struct Destination {
        std::string name;
        std::vector<std::string> steps;
    };

public:
    using Options = std::map<std::string, std::string>;

    Monkey(unsigned seed, Options options) : _seed(seed), _dice(seed), _given(std::move(options)) {}

    // Returns the number of findings.
    int run();

private:
    int below(int count) { return int(_dice() % unsigned(count)); }
    bool chance(int percent) { return below(100) < percent; }
    template <class T>
    T oneOf(const std::vector<T>& choice) {
        return choice[below(int(choice.size()))];
    }
    int option(const char* name, int standard) const;
    Application& application() { return _player->application(); }
    Pointer& pointer() { return application().pointer(); }
    Point anywhere();
    // A point on something that can be pressed, if there is anything.
    Point somewhere();
    void wait(double seconds) { _player->step(seconds); }

    void setUp();
    void begin();
    void end();
    void restart();
    void act();
    void inspect();
    void findWayIn();
    std::vector<Pressable> look();
    std::vector<Pressable> lookOrWait();
    void note(const std::string& line);
    void report(const std::string& finding);

    // MonkeyActions.cpp
    void click(Point point);
    void press(const std::vector<Pressable>& found);
    void fill(const std::vector<Pressable>& found, bool sensible);
    std::string wordsFor(const TextField& field, bool sensible);
    void pressSomething() { press(lookOrWait()); }
    void fillSomething() { fill(lookOrWait(), chance(75)); }
    void pressAnywhere();
    void useProp();
    void logOut();
    void pressKey();
    void openConsole();
    void drag();
    void wheelAndHover();
    void resize();
    void leaveAndReturn();
    void rest();
    void upsetWorld();
    void setFault();

    // MonkeyTravels.cpp
    void findDestinations();
    void travel();
    void meetResident();

    // MonkeyPilot.cpp
    void pilot(int minutes);
    void playRun();
    void answerWindow();

    const unsigned _seed;
    std::mt19937 _dice;
    const Options _given;
    LocalWorld _world;
    Player::Options _options;
    std::unique_ptr<Player> _player;
    std::string _user;
    std::vector<Destination> _destinations;
    Lookout _lookout;
    bool _faults = false;
    int _step = 0, _faultsEnd = -1, _starts = 0;
    std::map<std::string, int> _pressed;
    std::set<std::string> _findings;
    std::deque<std::string> _trail;
};
