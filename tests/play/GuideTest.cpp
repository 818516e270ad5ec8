// The game's main road: a new player does what the guide shows, and otherwise only the obvious, through the first four
// nodes of the map.

#include "DungeonPlay.h"
#include "hub/BattleScene.h"
#include "hub/Scenes.h"
#include "model/equipment/Equipment.h"
#include "model/equipment/EquipmentRef.h"
#include "model/zone/ZoneBook.h"
#include "ui/ability/AbilityTile.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleAbilityRow.h"
#include "ui/battle/BattleControls.h"
#include "ui/display/DisplayTree.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/game/TransitionScreen.h"
#include "ui/item/ItemTooltip.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/tutorial/TutorialPopup.h"
#include "ui/zone/ZoneNodePath.h"

namespace {

constexpr int ZONE = 1, LAST_NODE = 4;

class Newcomer : public TownPlayer {
public:
    explicit Newcomer(int platform) : TownPlayer({.platform = platform, .newcomer = true, .popups = true}) {}

    // Does one thing, if there is anything to do now.
    void act() {
        GameScreen* window = DialogManager::getLastDialog();
        if (DialogManager::isLoading() || DialogManager::find<TransitionScreen>())
            return;
        _guided = window && (_guided || Tutorial::hasPopup());
        if (Tutorial::hasPopup())
            followGuide();
        else if (window && window->enabled() && window->alpha() == 1)
            answerWindow(*window);
        else if (window)
            return;
        else if (Battle* battle = currentBattle())
            fight(*battle);
        else if (Dungeon* run = currentDungeon())
            explore(*run);
        else
            press("MenuInterfaceQuestTile");
    }

    // How many nodes had their paths laid each time the map was there, by the number of completed nodes.
    std::map<int, int> pathsLaid;
    int defeats = 0;

private:
    void followGuide() {
        step(0.5);
        for (const Ref<DisplayObject>& child : get<Sprite>("Spotlight").children())
            if (child->name() != Util::BG_NAME && !dynamic_cast<TutorialPopup*>(child.get()))
                return press(*child);
        press(Point{400, 240});
    }

    void answerWindow(GameScreen& window) {
        const auto is = [&](const char* name) { return sees(name) && &get(name) == &window; };
        // On a phone a tap on an item only shows it.
        if (sees("ItemTooltipContainer/selectBtn") &&
            (is("ItemSelectWindow") || itemTooltip()->subject().type == ItemTooltip::TYPE_EQUIP))
            return press("ItemTooltipContainer/selectBtn");
        // The auto-pilot closes these by itself, unless the guide has had something to say about them.
        const bool piloted = me().autoPilot() && currentDungeon() && !mine<DungeonScenes>().ending();
        if (piloted && !_guided && (is("VictoryWindow") || is("ItemListWindow")))
            return;
        if (is("ZoneWindow"))
            return chooseNode();
        if (is("CharacterCustomizeWindow")) {
            type("CharacterCustomizeWindow/characterNameTxt", "Wick");
            return press("CharacterCustomizeWindow/saveBtn");
        }
        if (is("CharacterStatWindow") && sees("CharacterStatWindow/saveBtn")) {
            for (int left = me().points(); left > 0; --left)
                press(left % 2 ? "CharacterStatWindow/powerAddBtn" : "CharacterStatWindow/staminaAddBtn");
            if (me().points() > 0)
                return press("CharacterStatWindow/saveBtn");
        }
        if (is("BattleEntitySelectWindow"))
            return press("BattleEntitySelectWindow/hitbox");
        if (is("ItemSelectWindow"))
            return press("ItemSelectWindow/ItemSelectTile[Red draught]");
        if (is("DialogPopup"))
            return press(Point{400, 240});
        for (const char* name : {"yesBtn", "enterBtn", "acceptBtn", "chanceBtn", "declineBtn", "closeBtn"})
            if (DisplayObject* button = Util::getChildWithName(&window, name); button && button->visible())
                return button->mouseEnabled() ? press(*button) : void();
    }

    void chooseNode() {
        int next = 1;
        while (me().nodeIsCompleted(ZONE, next))
            ++next;
        pathsLaid[next - 1] =
            int(std::ranges::count_if(Util::getChildrenByClass<ZoneNodePath>(&get("ZoneWindow"), true),
                                      [](const ZoneNodePath* path) { return path->childCount() > 0; }));
        if (next <= LAST_NODE) {
            step(0.6);
            press(mapNode(*this, next).asset());
        }
    }

    void fight(Battle& battle) {
        if (AbilityTile* tile = battle.awaitsPlayer() ? battle.controls->abilityRow.firstTile(false) : nullptr)
            press(*tile);
    }

    // Presses the nearest object, or the floor on the way there while it is out of reach.
    void explore(Dungeon& run) {
        defeats += run.extension->defeated();
        if (!run.stage() || run.extension->busy() || run.party().moving() || me().autoPilot())
            return;
        std::vector<GridTile*> shortest;
        DungeonObject* goal = nullptr;
        for (const Ref<DungeonNode>& node : run.nodes())
            if (auto way = node->empty() ? shortest : run.generatePath(run.party(), node->object()->tile());
                !node->empty() && (!goal || way.size() < shortest.size())) {
                shortest = std::move(way);
                goal = node->object().get();
            }
        constexpr std::size_t REACH = 3;
        step(0.3);
        if (!goal)
            press("Dungeon/exitBtn");
        else if (shortest.size() <= REACH && goal->stage() && goal->clickable())
            press(*goal);
        else
            press(run.container().localToGlobal(shortest.at(std::min(REACH, shortest.size()) - 1)->getPosition()));
    }

    bool _guided = false;
};

class Guide : public testing::TestWithParam<int> {};

TEST_P(Guide, LeadsANewPlayerThroughFourNodes) {
    Newcomer player(GetParam());
    for (int turn = 0; turn < 1500 && !player.pathsLaid.contains(LAST_NODE); ++turn) {
        player.act();
        player.step(0.2);
    }
    ASSERT_TRUE(player.pathsLaid.contains(LAST_NODE)) << player.text("GameContainer");
    EXPECT_EQ(player.defeats, 0);
    for (const auto& [completed, paths] : player.pathsLaid)
        EXPECT_EQ(paths, completed);

    using enum Tutorial::Step;
    for (int step : {ZONE_BUTTON, ZONE_NODE, ZONE_NODE_ENTER, DUNGEON_NODE, BATTLE_ABILITY_BASIC, ITEM_EQUIP_ICON,
                     LEVEL_UP, STAT_POWER, FAMILIAR_CAPTURE_FIRST, FAMILIAR_CAPTURE_SECOND, ITEM_ABILITY_UPGRADE_ICON,
                     ZONE_NODE_FAMILIAR, TEAM_SELECT_BUTTON, AUTO_PILOT_BUTTON, ZONE_NODE_PLAYERS})
        EXPECT_TRUE(Tutorial::getState(step)) << "step " << step;
    EXPECT_TRUE(me().autoPilot());
    EXPECT_GE(me().level(), 3);
    EXPECT_GE(me().getFamiliarCount(), 2);

    // The world agrees with what the client has worked out for itself.
    const world::Player& wick = player.character();
    EXPECT_EQ(wick.get(ServerConstants::CHARACTER_EQUIPMENT)[0], 2);
    EXPECT_EQ(me().gold(), wick.get(ServerConstants::CHARACTER_GOLD));
    EXPECT_EQ(me().level(), wick.get(ServerConstants::CHARACTER_LEVEL));
    EXPECT_EQ(me().points(), wick.get(ServerConstants::CHARACTER_POINTS));
}

INSTANTIATE_TEST_SUITE_P(Platforms, Guide, testing::Values(0, 1));

}  // namespace
