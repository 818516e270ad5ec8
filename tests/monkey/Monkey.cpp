/*
 * Plays the game with random actions and reports what goes wrong. run() sets up a world and a
 * player, takes the steps or leaves them to pilot(), checks that the game can still be entered,
 * and then ends everything and prints the results. A restart replaces the player, while the world,
 * the options, the trail and the findings carry on. Every step seeds the dice afresh from the seed
 * and the step's number, so its rolls don't depend on how many were made before.
 */
#include "tests/monkey/Monkey.h"

#include <fmt/format.h>

#include "localworld/Console.h"
#include "localworld/game/GameServer.h"
#include "model/platform/AppInfo.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "tools/player/Inspection.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/Tween.h"

namespace {

// Longer than every time-out of the game, in seconds.
constexpr int PATIENCE = 120;
constexpr std::size_t TRAIL_LENGTH = 20;

}  // namespace

int Monkey::option(const char* name, int standard) const {
    return _given.contains(name) ? std::stoi(_given.at(name)) : standard;
}

// Returns the number of different findings, so 0 means that nothing was found. The world is
// stopped last, because end() still talks to its game.
int Monkey::run() {
    setUp();
    if (_given.contains("pilot"))
        pilot(option("pilot", 0));
    else
        for (const int steps = option("steps", 400); _step < steps; ++_step)
            act();
    findWayIn();
    end();
    _world.stop();
    for (const auto& [path, count] : _pressed)
        fmt::print("PRESSED {}\n", path);
    for (const std::string& name : _lookout.seen())
        fmt::print("SEEN {}\n", name);
    fmt::print("RESULT seed={} steps={} starts={} findings={}\n", _seed, _step, _starts, _findings.size());
    return int(_findings.size());
}

void Monkey::setUp() {
    const std::string usual =
        oneOf<std::string>({"veteran", "veteran", "veteran", "veteran", "wick", "none", "admin", "moderator"});
    const bool pilot = _given.contains("pilot");
    _user = _given.contains("user") ? _given.at("user") : pilot ? "veteran" : usual;
    // Unless the option says otherwise, three seeds out of four run with faults; those divisible
    // by 4 run without, and only they are inspected for defects.
    _faults = option("faults", _seed % 4 != 0);
    const bool phone = _seed % 3 == 0;
    const int platform = phone        ? oneOf<int>({AppInfo::PLATFORM_ANDROID, AppInfo::PLATFORM_IOS})
                         : chance(50) ? int(AppInfo::PLATFORM_LOCAL)
                                      : below(AppInfo::PLATFORM_COUNT);
    // Drawing is most of the cost.
    _options = {.language = chance(70) ? "en" : "zh",
                .width = phone && chance(50) ? 1066 : 800,
                .drawsSteps = _seed % 5 == 0,
                .logos = _user == "none" && chance(30),
                .platform = option("platform", platform),
                .residents = option("residents", chance(50)) != 0,
                .newcomer = _user == "wick" || _user == "none",
                .admin = _user == "admin",
                .popups = !pilot};
    findDestinations();
    fmt::print("SETUP seed={} user={} platform={} language={} faults={:d} residents={:d}\n", _seed, _user,
               _options.platform, _options.language, _faults, _options.residents);
    _world.start({.seed = _seed});
    // What the monkey types into every password field.
    Console(_world).execute("password Moth");
    _world.game().archiveAtOnce = chance(70);
    if (_user != "none")
        _options.parameters["userID"] = _user;
    // The player receives the options when it is built, so the user has to be among the parameters
    // by now.
    begin();
    if (_user != "none")
        _player->enterTown();
}

void Monkey::begin() {
    _player = std::make_unique<Player>(_world, _options);
    // Set only after the first player exists: the first start doesn't keep settings, each later
    // one does.
    _options.keepSettings = true;
    ++_starts;
}

// The order matters. Whatever may still hold a screen has to let go before the survivors are
// counted, or screens that were merely waiting to be released would be reported as kept.
void Monkey::end() {
    _world.game().hangUp();
    _player.reset();
    // Movements outlive the application, and hold what they move.
    Tween::clear();
    Turn::end();
    for (const std::string& name : _lookout.takeSurvivors())
        report("KEPT " + name);
}

void Monkey::act() {
    static constexpr struct {
        int percent;
        void (Monkey::*action)();
    } ACTIONS[] = {
        {53, &Monkey::pressSomething},
        {5, &Monkey::fillSomething},
        {5, &Monkey::useProp},
        {1, &Monkey::logOut},
        {5, &Monkey::travel},
        {2, &Monkey::meetResident},
        {6, &Monkey::pressAnywhere},
        {10, &Monkey::pressKey},
        {5, &Monkey::drag},
        {3, &Monkey::wheelAndHover},
        {3, &Monkey::resize},
        {1, &Monkey::leaveAndReturn},
        {1, &Monkey::rest},
    };
    // Seed 2 at step 5 gives 200012. Neighbouring seeds share no value during the first 100,003
    // steps.
    _dice.seed(_seed * 100'003 + _step + 1);
    if (_step == _faultsEnd) {
        note("faults cleared");
        _world.faults().clear();
    }
    // Set again at each step, because clearing the faults, here or in restart(), removes it too.
    if (const int percent = option("damage", 0))
        _world.faults().set("", {Fault::DAMAGE, percent});
    if (_faults && chance(6))
        upsetWorld();
    if (_options.admin && chance(10))
        openConsole();
    // The percentages add up to 100 and must go on doing so, or a high roll would find no action.
    // A roll of 60 becomes 7, then 2, then -3, and so chooses useProp.
    int roll = below(100);
    const auto* chosen = std::ranges::find_if(ACTIONS, [&](const auto& each) { return (roll -= each.percent) < 0; });
    (this->*chosen->action)();
    Turn::end();
    // Often so short that the next action meets sliding windows.
    wait(oneOf<double>({0.001, 0.04, 0.15, 0.4, 0.6, 1}));
    if (!_faults)
        inspect();
}

// Looks for defects of the windows, once they have come to rest. The chat is left out: it shows whatever the monkey has
// typed, and may have been dragged off the screen.
void Monkey::inspect() {
    if (PropertyTween::anyRunning() || DialogManager::isLoading() || !DialogManager::hasPopup() ||
        DialogManager::getDialogLayerCount(GameContainer::LAYER_CHAT_WINDOWS) > 0)
        return;
    const Inspection inspection(application().stage());
    for (const std::string& defect : inspection.defects())
        report("DEFECT " + defect);
}

// Without faults, pressing must lead into the game.
void Monkey::findWayIn() {
    _world.faults().clear();
    note("faults cleared for good");
    // The step goes on counting, so that look() aims at other points in each round. The screen is
    // looked at again before pressing, as filling fields may have changed it.
    for (int i = 0; i < 150 && !currentScene(); ++i, ++_step) {
        fill(lookOrWait(), true);
        press(look());
        wait(1);
    }
    if (!currentScene())
        report("LOST " + Lookout::situation());
}

std::vector<Pressable> Monkey::look() {
    // A damaged message may tell the same result twice.
    if (!option("damage", 0))
        for (const std::string& name : Lookout::doubledWindows())
            report("TWICE " + name);
    return _lookout.look(_seed * 7919 + _step + 1);
}

// Waits until something can be pressed. After a dead end the game is started again, and the list is empty.
std::vector<Pressable> Monkey::lookOrWait() {
    // Looks every half second for the first 3 seconds, then every 7.5 seconds, and gives up after
    // 22 looks, at 123 seconds. A game that is quitting is restarted without a report.
    for (double waited = 0; waited < PATIENCE && !application().quitting();) {
        if (std::vector<Pressable> found = look(); !found.empty())
            return found;
        const double pause = waited < 3 ? 0.5 : 7.5;
        wait(pause);
        waited += pause;
    }
    if (!application().quitting())
        report("DEAD-END " + Lookout::situation());
    restart();
    return {};
}

void Monkey::restart() {
    note("start again");
    _world.faults().clear();
    end();
    begin();
}

void Monkey::note(const std::string& line) {
    _trail.push_back(fmt::format("{:>5} {:>7.1f}s {}", _step, double(RunClock::now()) / 1000, line));
    if (option("verbose", 0))
        fmt::print("{}\n", _trail.back());
    if (_trail.size() > TRAIL_LENGTH)
        _trail.pop_front();
}

// Each finding is printed only the first time, with the last steps that led to it. No picture is
// drawn for screens found alive in end(), as the player is gone by then.
void Monkey::report(const std::string& finding) {
    if (!_findings.insert(finding).second)
        return;
    fmt::print("{} (seed {}, step {})\n", finding, _seed, _step);
    for (const std::string& line : _trail)
        fmt::print("    {}\n", line);
    if (_player && _given.contains("shots"))
        _player->draw(fmt::format("{}/{}-{}.png", _given.at("shots"), _seed, _step));
}
