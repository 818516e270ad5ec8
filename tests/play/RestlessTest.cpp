// Dungeon runs of somebody who never sits still while the server is slow or refuses. Many more of them:
//
//   play_tests --gtest_filter='Restless*' --gtest_shuffle --gtest_repeat=75 --gtest_break_on_failure

#include <fmt/format.h>

#include <random>

#include "DungeonPlay.h"
#include "hub/BattleScene.h"
#include "runtime/base/ClassName.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "ui/battle/Battle.h"

namespace {

// What he presses, at whatever moment it can be seen.
constexpr const char* BUTTONS[] = {
    "DialogWindow/yesBtn",
    "DialogWindow/noBtn",
    "DialogWindow/closeBtn",
    "Dungeon/exitBtn",
    "DungeonEntityTile/frame",
    "ItemSelectWindow/ItemSelectTile",
    "DungeonMerchantWindow/actionBtn",
    "DungeonTreasureWindow/actionBtn",
    "MenuInterfaceAutoPilotTile",
};

class Restless {
public:
    explicit Restless(unsigned seed) : _dice(seed), _player({.drawsSteps = false}) {}

    // Enters a run, plays about at random for a while, then lets the auto-pilot end it. Returns what went wrong.
    std::string playRun(int delay) {
        _player.character().put(ServerConstants::CHARACTER_ENERGY, 100);
        _player.command("dungeon me gladepath halls");
        awaitRun(_player);
        saveState().setDeclineMerchants(true);
        saveState().setDeclineTreasures(true);
        saveState().setAutoPilotDeathDisable(false);
        _player.command(fmt::format("delay all {}", delay));
        me().setAutoPilot(below(2));
        for (int deed = 0; deed < 60 && playing(); ++deed) {
            if (below(10) == 0)
                _player.command(fmt::format("refuse room {}", int(ErrorCode::BATTLES_DISABLED)));
            act();
            _player.step(0.05 * (1 + below(30)));
            if (below(3) == 0)
                _player.command(fmt::format("delay room {}", delay));
        }
        _player.command("clear");
        for (int second = 0; playing(); ++second) {
            if (second == 600)
                return "locked: " + situation();
            if (!me().autoPilot())
                me().setAutoPilot(true);
            answer();
            _player.step(1);
            // After a refusal the auto-pilot may rest; then he leaves.
            if (second % 30 == 29 && !DialogManager::hasPopup())
                press("Dungeon/exitBtn");
        }
        if (!loggedIn())
            return "disconnected";
        for (int second = 0; second < 20 && (mine<DungeonScenes>().ending() || DialogManager::hasPopup()); ++second) {
            answer();
            _player.step(1);
        }
        return mine<DungeonScenes>().ending() ? "never ends: " + situation() : "";
    }

private:
    int below(int count) { return int(_dice() % unsigned(count)); }
    static bool playing() { return loggedIn() && currentDungeon(); }

    void act() {
        std::vector<std::string> seen;
        for (const char* button : BUTTONS)
            if (_player.sees(button))
                seen.emplace_back(button);
        if (seen.empty() || below(4) == 0)
            return _player.press(Point{double(100 + below(600)), double(60 + below(340))});
        press(seen[below(int(seen.size()))]);
    }

    // It may slide away, or something may cover it, just as he reaches for it.
    void press(const std::string& path) {
        try {
            _player.press(_player.centreOf(path));
        } catch (const std::runtime_error&) {
            _player.step(0.1);
        }
    }

    // Agrees to what a window asks, or closes one. The button may be that of a window below, so the choice is random.
    // Who has used a mirror must save his looks.
    void answer() {
        const GameScreen* top = DialogManager::getLastDialog();
        std::vector<std::string> seen;
        for (const char* button : {"/yesBtn", "/closeBtn", "/saveBtn"})
            if (top && _player.sees(className(*top) + button))
                seen.push_back(className(*top) + button);
        if (!seen.empty())
            press(seen[below(int(seen.size()))]);
    }

    static std::string situation() {
        std::string told = currentBattle() ? "in battle" : "";
        if (const Dungeon* run = currentDungeon())
            told +=
                fmt::format(" phase {}{}", int(run->extension->phase()), run->extension->waiting() ? " waiting" : "");
        for (const Ref<GameScreen>& window : DialogManager::dialogs())
            told += " " + className(*window);
        return told;
    }

    std::mt19937 _dice;
    TownPlayer _player;
};

TEST(Restless, NeitherLocksARunNorLosesTheConnection) {
    const auto seed = unsigned(testing::UnitTest::GetInstance()->random_seed());
    Restless player(seed);
    for (const int delay : {300, 900, 300, 900})
        ASSERT_EQ(player.playRun(delay), "") << "seed " << seed << ", delay " << delay;
}

}  // namespace
