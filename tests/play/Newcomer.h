// A new player who does what the guide shows, and otherwise only the obvious: he wears what is better, takes a full
// team, and looks into the town between two nodes of the map.
#pragma once

#include "DungeonPlay.h"
#include "hub/BattleScene.h"
#include "hub/Scenes.h"
#include "model/consumable/ConsumableBook.h"
#include "model/consumable/ConsumableRef.h"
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
#include "ui/dungeon/DungeonProgress.h"
#include "ui/game/TransitionScreen.h"
#include "ui/item/ItemTooltip.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/tutorial/TutorialPopup.h"
#include "ui/zone/ZoneNodePath.h"

class Newcomer : public TownPlayer {
public:
    static constexpr int ZONE = 1, KEY = 1, RED_DRAUGHT = 2;

    Newcomer(int platform, const std::string& language, bool residents = false)
        : TownPlayer({.language = language,
                      .drawsSteps = false,
                      .platform = platform,
                      .residents = residents,
                      .newcomer = true,
                      .popups = true}) {}

    static int completedNodes() {
        int completed = 0;
        while (me().nodeIsCompleted(ZONE, completed + 1))
            ++completed;
        return completed;
    }

    // Plays until that node is completed and nothing is left to do in the town. Returns false if he gets stuck.
    bool playThrough(
        int node, const std::function<void()>& watch = [] {}) {
        constexpr int MOST_TURNS = 6000;
        _goal = node;
        _resting = false;
        for (int turn = 0; turn < MOST_TURNS && !_resting; ++turn) {
            watch();
            act();
            step(0.2);
        }
        return _resting;
    }

    // Does one thing, if there is anything to do now.
    void act() {
        GameScreen* window = DialogManager::getLastDialog();
        if (DialogManager::isLoading() || DialogManager::find<TransitionScreen>())
            return;
        if (Tutorial::hasPopup())
            followGuide();
        else if (window && window->enabled() && window->alpha() == 1)
            answerWhileOpen(*window);
        else if (window)
            return;
        else if (Battle* battle = currentBattle())
            fight(*battle);
        else if (Dungeon* run = currentDungeon())
            explore(*run);
        else if (sees("InstanceFishingInterface"))
            fish();
        else
            leaveTown();
    }

    // How many nodes had their paths laid each time the map was there, by the number of completed nodes.
    std::map<int, int> pathsLaid;
    int defeats = 0;

private:
    void leaveTown() {
        // He is still on his way to the water.
        if (Tutorial::getState(Tutorial::FISHING_TRAVEL) && !Tutorial::getState(Tutorial::FISHING_START))
            return;
        if (until([] { return DialogManager::hasPopup() || Tutorial::hasPopup(); }, 1))
            return;
        if (me().points() > 0 || me().getUpgradeEquipment())
            return press("MenuInterfaceCharacterTile");
        _resting = completedNodes() >= _goal;
        _townSeenAfter = completedNodes();
        if (!_resting)
            press("MenuInterfaceQuestTile");
    }

    void followGuide() {
        step(0.5);
        for (const Ref<DisplayObject>& child : get<Sprite>("Spotlight").children())
            if (child->name() != Util::BG_NAME && !dynamic_cast<TutorialPopup*>(child.get()))
                return press(*child);
        press(Point{400, 240});
    }

    // A window may close by itself while he reaches for its button.
    void answerWhileOpen(GameScreen& window) {
        const Ref<GameScreen> held(&window);
        try {
            answerWindow(window);
        } catch (const std::runtime_error&) {
            if (window.stage() && !window.scrollingOut())
                throw;
        }
    }

    void answerWindow(GameScreen& window) {
        const auto is = [&](const char* name) { return sees(name) && &get(name) == &window; };
        // On a phone a tap on an item only shows it.
        constexpr int WANTED[] = {ItemTooltip::TYPE_EQUIP, ItemTooltip::TYPE_SUMMON, ItemTooltip::TYPE_IDENTIFY,
                                  ItemTooltip::TYPE_SELECT};
        if (sees("ItemTooltipContainer/selectBtn")) {
            const bool wanted = is("ItemSelectWindow") || std::ranges::count(WANTED, itemTooltip()->subject().type) > 0;
            return wanted ? press("ItemTooltipContainer/selectBtn") : press(Point{1, 1});
        }
        // The auto-pilot closes most windows by itself.
        const bool piloted =
            me().autoPilot() && (currentBattle() || (currentDungeon() && !mine<DungeonScenes>().ending()));
        const auto closed = [held = Ref<GameScreen>(&window)] { return DialogManager::getLastDialog() != held.get(); };
        if (piloted && until([&] { return closed() || Tutorial::hasPopup(); }, 5))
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
        if (is("CharacterWindow") && me().points() > 0)
            return press("CharacterWindow/pointsBtn");
        if (const Ref<EquipmentRef> better = is("CharacterWindow") ? me().getUpgradeEquipment() : nullptr)
            return press("CharacterInventoryPanel/ItemIcon[" + better->name() + "]");
        if (is("EventTargetWindow"))
            return press("EventTargetWindow/fightBtn");
        if (is("DungeonTreasureWindow") && character().quantity({KEY, world::CONSUMABLE}) > 0)
            return press("DungeonTreasureWindow/actionBtn");
        if (is("EnchantWindow") && sees("EnchantWindow/equipBtn"))
            return press("EnchantWindow/equipBtn");
        if (is("EnchantSlotSelectWindow"))
            return press("EnchantSlotSelectWindow/slot0");
        if (is("TeamWindow"))
            press("TeamWindow/autoBtn");
        if (is("BattleEntitySelectWindow"))
            return press("BattleEntitySelectWindow/hitbox");
        if (is("ItemSelectWindow"))
            return press("ItemSelectWindow/ItemSelectTile[" + ConsumableBook::lookup(RED_DRAUGHT)->name() + "]");
        if (is("DialogPopup"))
            return press(Point{400, 240});
        // Having been sent to buy gold, he declines what he cannot afford.
        _broke = _broke || is("ServiceWindow");
        if (_broke && is("BattleCaptureWindow") && !Tutorial::hasPopup())
            return _broke = false, press("BattleCaptureWindow/closeBtn");
        for (const char* name : {"yesBtn", "enterBtn", "acceptBtn", "chanceBtn", "declineBtn", "closeBtn"})
            if (DisplayObject* button = Util::getChildWithName(&window, name); button && button->visible())
                return button->mouseEnabled() ? press(*button) : void();
    }

    void chooseNode() {
        const int completed = completedNodes();
        pathsLaid[completed] =
            int(std::ranges::count_if(Util::getChildrenByClass<ZoneNodePath>(&get("ZoneWindow"), true),
                                      [](const ZoneNodePath* path) { return path->childCount() > 0; }));
        step(0.6);
        if (DialogManager::getLastDialog() != &get("ZoneWindow") || Tutorial::hasPopup())
            return;
        if (completed >= _goal || completed != _townSeenAfter)
            press("ZoneWindow/closeBtn");
        else
            press(mapNode(*this, completed + 1).asset());
    }

    void fight(Battle& battle) {
        if (AbilityTile* tile =
                battle.awaitsPlayer() && !me().autoPilot() ? battle.controls->abilityRow.firstTile(false) : nullptr)
            press(*tile);
    }

    // Casts until a fish has bitten, and leaves it to the guide to strike.
    void fish() {
        if (!sees("startBtn"))
            return;
        if (Tutorial::getState(Tutorial::FISHING_CATCHING))
            return press("InstanceFishingInterface/exitBtn");
        press("startBtn");
        press("castBtn");
    }

    // Presses the nearest object, or the floor on the way there while it is out of reach.
    void explore(Dungeon& run) {
        const Ref<Dungeon> held(&run);
        defeats += run.progress->defeated();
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
            return press("Dungeon/exitBtn");
        if (shortest.size() <= REACH && goal->stage() && goal->clickable() && tryToPress(*goal))
            return;
        if (!shortest.empty())
            press(run.container().localToGlobal(shortest[std::min(REACH, shortest.size()) - 1]->getPosition()));
    }

    // Returns false for an enemy that has wandered under a button or attacked in the meantime.
    bool tryToPress(DungeonObject& object) {
        try {
            press(object);
            return true;
        } catch (const std::runtime_error&) {
            return false;
        }
    }

    int _goal = 0, _townSeenAfter = 0;
    bool _resting = false, _broke = false;
};
