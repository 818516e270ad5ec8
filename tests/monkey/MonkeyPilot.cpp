// The option pilot=MINUTES: dungeon after dungeon on auto-pilot, while memory is watched or messages are damaged.
#include <fmt/format.h>
#include <malloc.h>

#include "hub/DungeonScenes.h"
#include "localworld/game/GameServer.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "runtime/time/RunClock.h"
#include "server/CharacterConstants.h"
#include "tests/monkey/Monkey.h"
#include "ui/dialog/DialogManager.h"
#include "ui/zone/ZoneNode.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

// A dungeon of the first zone that the veteran can enter again and again.
constexpr int PILOT_NODE = 8;
constexpr int LONGEST_RUN_SECONDS = 600;
// Loot fills the bag, and each new item brings its icon.
constexpr double TOLERATED_GROWTH = 1.05;

struct Footprint {
    double objects = double(Object::alive());
    // 0 under the sanitizers.
    double bytes = double(mallinfo2().uordblks);
};

}  // namespace

void Monkey::pilot(int minutes) {
    std::vector<Footprint> footprints;
    for (std::int64_t played = 0; played < minutes * 60'000; ++_step) {
        const std::int64_t start = RunClock::now();
        try {
            playRun();
            played += RunClock::now() - start;
            const Footprint& now = footprints.emplace_back();
            fmt::print("MEMORY minute {}: {} objects, {:.0f} kB\n", played / 60'000, now.objects, now.bytes / 1000);
        } catch (const std::runtime_error& error) {
            played += RunClock::now() - start;
            // A server that lies may well leave a run without an end.
            if (!option("damage", 0))
                report(fmt::format("DEAD-END {}: {}", Lookout::situation(), error.what()));
            restart();
            _player->enterTown();
        }
    }
    if (option("damage", 0) || footprints.size() < 4)
        return;
    // The first quarter fills the caches. The graphics driver's share varies, so the least of a quarter counts.
    const std::size_t quarter = footprints.size() / 4;
    const auto warm = std::span(footprints).subspan(quarter, quarter), last = std::span(footprints).last(quarter);
    for (const auto measure : {&Footprint::objects, &Footprint::bytes})
        if (std::ranges::min(last, {}, measure).*measure >
            std::ranges::min(warm, {}, measure).*measure * TOLERATED_GROWTH)
            report("GROWS on auto-pilot");
}

// From the town through the map and a dungeon back to the town. Throws if it gets stuck.
void Monkey::playRun() {
    note("enter a dungeon");
    _player->character().put(ServerConstants::CHARACTER_ENERGY, 100);
    saveState().setAutoPilotDeathDisable(false);
    // Otherwise the auto-pilot returns to each of them for ever.
    saveState().setDeclineMerchants(true);
    saveState().setDeclineTreasures(true);
    showZoneWindow();
    wait(1);
    _player->press(_player->which<ZoneNode>([](const ZoneNode& node) { return node.row->id == PILOT_NODE; }).asset());
    _player->press(fmt::format("ZoneNodeDifficultyTile[{}]/selectBtn", below(3)));
    if (const int percent = option("damage", 0))
        for (const std::string& place :
             {std::string("room"), std::to_string(int(GAME_DALC)), std::to_string(int(BATTLE_DALC))})
            _world.faults().set(place, {Fault::DAMAGE, percent});
    _player->press("TeamWindow/acceptBtn");
    if (!_player->until(currentDungeon))
        throw std::runtime_error("the run does not begin");
    for (int second = 0; currentDungeon(); ++second) {
        if (second == (option("damage", 0) ? LONGEST_RUN_SECONDS / 5 : LONGEST_RUN_SECONDS))
            throw std::runtime_error("the run does not end");
        if (!me().autoPilot())
            me().setAutoPilot(true);
        wait(1);
        answerWindow();
    }
    _world.faults().clear();
    for (int tries = 0; tries < 20 && DialogManager::getLastDialog(); ++tries) {
        wait(1);
        answerWindow();
    }
    if (!loggedIn())
        throw std::runtime_error("the login has ended");
    wait(3);
}

void Monkey::answerWindow() {
    const GameScreen* window = DialogManager::getLastDialog();
    if (!window)
        return;
    const std::vector<Pressable> found = look();
    for (const char* button : {"DialogWindow/yesBtn", "/closeBtn"})
        for (const Pressable& each : found)
            if (each.path.ends_with(button))
                return click(each.point);
}
