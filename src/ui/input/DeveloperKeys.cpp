#include "ui/input/DeveloperKeys.h"

#include "Main.h"
#include "hub/DungeonScenes.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "runtime/display/ImageFile.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"
#include "runtime/render/Renderer.h"
#include "runtime/storage/Storage.h"
#include "ui/admin/AdminOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/game/FPSCounter.h"
#include "ui/game/GameContainer.h"
#include "ui/instance/Instance.h"
#include "ui/notification/GameNotification.h"
#include "ui/story/DialogPopup.h"
#include "ui/story/Story.h"
#include "ui/zone/ZoneWindow.h"

namespace {

bool everybody() {
    return true;
}
bool administrators() {
    return loggedIn() && me().admin();
}
bool developers() {
    return !AppInfo::live() || administrators();
}
bool notLive() {
    return !AppInfo::live();
}

void announceSwitch(const std::string& name, bool on) {
    if (loggedIn())
        notifications().addToQueue(
            {.type = Notice::TYPE_GLOBAL_MESSAGE, .data = name + (on ? " Enabled" : " Disabled")});
}

constexpr const char* STORIES[] = {"z6_n3_boss", "z6_n4_boss",  "z6_n5_boss",  "z6_n6_boss", "z6_n7_boss",
                                   "z6_n8_boss", "z6_n11_boss", "z6_n12_boss", "raid_4",     "r4_goblin",
                                   "r4_boss",    "z7_n5_boss",  "z7_n6_boss",  "z7_n9_boss", "z7_n10_boss",
                                   "raid_5",     "r5_goblin",   "r5_boss"};

// Ends at the first dialog that the book lacks.
void playStoriesFrom(std::size_t index) {
    if (!loggedIn() || index == std::size(STORIES))
        return;
    if (DialogPopup* popup = showStory(DialogBook::lookup(STORIES[index])))
        popup->on(Event::CLOSE, &me(), [index] { playStoriesFrom(index + 1); });
}

}  // namespace

template <auto TOOL>
void DeveloperKeys::inRoom() {
    if (Instance* room = scenes() ? scenes()->instance() : nullptr)
        (room->*TOOL)();
}

const DeveloperKeys::Row DeveloperKeys::ROWS[] = {
    {KeyboardEvent::F1, notLive, &DeveloperKeys::playStories},
    {KeyboardEvent::F1 + 5, developers, &DeveloperKeys::toggleLogos},
    {KeyboardEvent::F1 + 6, developers, &DeveloperKeys::toggleTesting},
    {KeyboardEvent::F1 + 7, developers, &DeveloperKeys::reloadAssets},
    {KeyboardEvent::F1 + 8, everybody, &DeveloperKeys::takeScreenshot},
    {KeyboardEvent::F1 + 9, administrators, &DeveloperKeys::inRoom<&Instance::printData>},
    {KeyboardEvent::F1 + 10, administrators, &DeveloperKeys::openConsole},
    {KeyboardEvent::F1 + 11, notLive, &DeveloperKeys::inRoom<&Instance::toggleDebugDisplays>},
};

DeveloperKeys::DeveloperKeys() = default;
DeveloperKeys::~DeveloperKeys() = default;

void DeveloperKeys::created() {
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_UP, this, &DeveloperKeys::onKeyUp);
}

void DeveloperKeys::onKeyUp(const KeyboardEvent& event) {
    for (const Row& row : ROWS)
        if (row.code == event.keyCode && row.allowed())
            (this->*row.press)();
}

void DeveloperKeys::playStories() {
    playStoriesFrom(0);
}

void DeveloperKeys::openConsole() {
    showAdminTools();
}

void DeveloperKeys::toggleLogos() {
    SaveState& settings = saveState();
    settings.setLogosDisabled(!settings.logosDisabled());
    announceSwitch("Game Logos", !settings.logosDisabled());
}

void DeveloperKeys::toggleTesting() {
    AppInfo::TESTING = !AppInfo::TESTING;
    announceSwitch("Testing", AppInfo::TESTING);
    if (AppInfo::TESTING) {
        _counter = make<FPSCounter>();
        Screen::CONTAINER().addToLayer(_counter, GameContainer::LAYER_DEBUGGER);
    } else if (_counter) {
        std::exchange(_counter, nullptr)->removeFromParent();
        Main::debug();
    }
}

void DeveloperKeys::reloadAssets() {
    if (ZoneWindow* map = DialogManager::find<ZoneWindow>())
        map->reloadAssets();
    else if (Dungeon* run = currentDungeon())
        run->reloadAssets();
    else
        inRoom<&Instance::reloadAssets>();
}

void DeveloperKeys::takeScreenshot() {
    const Stage& stage = Screen::STAGE();
    Renderer& renderer = Application::current().renderer();
    renderer.drawStage(stage, stage.stageWidth(), stage.stageHeight());
    Application::current().chooseFileToSave("Ormsgate", "Screenshot.png", this,
                                            [png = encodePng(renderer.readBack())](const std::filesystem::path& path) {
                                                if (!writeFileSafely(path, png))
                                                    warn("the screenshot cannot be saved as " + path.string());
                                            });
}
