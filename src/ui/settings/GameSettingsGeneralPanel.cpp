/*
 * Builds its rows in the constructor and treats two kinds of option differently. Those of the
 * device go to SaveState as soon as a row changes, while the character's wait in _serverOptions
 * until saveChanges() copies them. clear() compares with values noted at construction, so it has
 * to run after saveChanges() to notice a new auto-pilot choice.
 */
#include "ui/settings/GameSettingsGeneralPanel.h"

#include "Main.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/character/Reminders.h"
#include "model/language/LanguageLink.h"
#include "model/platform/LocalNotifications.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "runtime/platform/Application.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/Slider.h"

namespace {

constexpr double SLIDER_OFFSET = 5, RESOLUTION_EXTRA_WIDTH = 40;

Ref<Dropdown> makeResolutionDropdown(const std::vector<Point>& sizes) {
    Point current{double(saveState().resolutionX()), double(saveState().resolutionY())};
    // A saved size that isn't positive counts as none, and the default bounds stand in for it.
    if (current.x <= 0 || current.y <= 0)
        current = {Screen::DEFAULT_BOUNDS.width, Screen::DEFAULT_BOUNDS.height};
    std::vector<DropdownObject> entries;
    int selected = 0;
    for (const Point& size : sizes) {
        // The entry isn't added yet, so the present count is the index it will get. If no size
        // matches, the index stays 0.
        if (roundHalfUp(size.x) == current.x && roundHalfUp(size.y) == current.y)
            selected = int(entries.size());
        entries.push_back({Util::numberText(size.x) + " x " + Util::numberText(size.y)});
    }
    const Ref<Dropdown> dropdown = make<Dropdown>(lang::UI_RESOLUTION(), entries);
    if (selected > 0)
        dropdown->setSelectedIndex(selected);
    dropdown->setWidth(dropdown->box().width + RESOLUTION_EXTRA_WIDTH);
    return dropdown;
}

}  // namespace

GameSettingsGeneralPanel::GameSettingsGeneralPanel()
    : _appNotificationsDisabled(saveState().appNotificationsDisabled()),
      _adsOffered(AppInfo::adsAvailable()),
      _autoPilot(me().autoPilot()) {
    addVolume(lang::UI_MUSIC(), saveState().musicVolume(), [](double volume) { saveState().setMusicVolume(volume); });
    addVolume(lang::UI_SOUND(), saveState().soundVolume(), [](double volume) { saveState().setSoundVolume(volume); });
    if (AppInfo::resizable())
        addScreenRows();
    addRows();
}

// The slider runs from 0 to 100 but the stored volume from 0 to 1: 0.35 is shown as 35, and a move
// to 80 writes 0.8.
void GameSettingsGeneralPanel::addVolume(const std::string& label, double volume, std::function<void(double)> write) {
    const Ref<Slider> slider = make<Slider>(label, 0, 100, volume * 100);
    // The listener holds a plain pointer, since a Ref kept inside the slider's own listener would
    // keep the slider alive.
    slider->on(Event::CHANGE, this, [write = std::move(write), moved = slider.get()] {
        write(moved->currentValue() / 100);
        AudioManager::updateVolume();
    });
    addTile(*slider, false, SLIDER_OFFSET);
}

void GameSettingsGeneralPanel::addScreenRows() {
    CheckBox& windowed = addCheckBox(lang::UI_WINDOWED(), !saveState().fullscreen());
    windowed.on(Event::CHANGE, this, [&windowed] {
        saveState().setFullscreen(!windowed.checked());
        Main::updateFullscreen();
    });

    const std::vector<Point> sizes = VariableBook::getGameResolutions(Application::current().screenResolution());
    const Ref<Dropdown> dropdown = makeResolutionDropdown(sizes);
    // The sizes are copied because the local list ends with this method. Entries were made one per
    // size in the same order, so the chosen index fits both.
    dropdown->on(Event::CHANGE, this, [sizes, chosen = dropdown.get()] {
        const Point size = sizes.at(chosen->selectedIndex());
        saveState().setResolutionX(int(size.x));
        saveState().setResolutionY(int(size.y));
        Main::updateResolution();
    });
    addTile(*dropdown, true, SLIDER_OFFSET);
    // A size can be picked only while the game is windowed.
    followMaster(windowed, [field = dropdown.get()](bool usable) { Util::setObjectEnabled(field, usable); });
}

void GameSettingsGeneralPanel::addRows() {
    CheckBox* master = nullptr;
    for (const SettingRow& row : getSettingRows()) {
        const bool checked = row.read();
        std::function<void(bool)> write = row.write;
        // A character's option gets a replacement for its write, which only notes the new value.
        // The index is taken before the entry is added, so it points at that entry, and it stays
        // valid when the vector grows and moves its elements.
        if (row.onServer) {
            write = [this, index = _serverOptions.size()](bool on) { _serverOptions[index].now = on; };
            _serverOptions.push_back({row.write, checked, checked});
        }
        // This comes after the entry for the server, so a hidden option is still in
        // _serverOptions, with its value unchanged.
        if (!row.shown)
            continue;
        CheckBox& box = addCheckBox(row.label, checked, row.indented);
        box.on(Event::CHANGE, this, [&box, write] { write(box.checked()); });
        // An indented row follows the last unindented row that got a box. The row list must
        // therefore begin with a visible unindented one, or there is no master to follow.
        if (row.indented)
            followMaster(*master, [&box](bool usable) { usable ? box.enable() : box.disable(); });
        else
            master = &box;
    }
}

void GameSettingsGeneralPanel::followMaster(CheckBox& master, std::function<void(bool usable)> setUsable) {
    // Applied once right away, so that the row starts in the right state before any change.
    setUsable(master.checked());
    master.on(Event::CHANGE, this, [&master, setUsable = std::move(setUsable)] { setUsable(master.checked()); });
}

bool GameSettingsGeneralPanel::saveChanges() {
    const auto changed = [](const ServerOption& option) { return option.now != option.before; };
    // An option that was ticked and then unticked again counts as unchanged.
    if (!loggedIn() || std::ranges::none_of(_serverOptions, changed))
        return false;
    for (const ServerOption& option : _serverOptions)
        option.write(option.now);
    return true;
}

void GameSettingsGeneralPanel::clear() {
    // A dungeon ignores the change as long as a window is open.
    if (loggedIn() && me().autoPilot() != _autoPilot)
        me().dispatchEvent(CharacterEvent::AUTO_PILOT_CHANGE);
    // No starting value is compared here, so the event is sent even if the advert option stayed
    // the same.
    if (_adsOffered && loggedIn())
        me().dispatchEvent(CharacterEvent::AD_MILLISECONDS_CHANGE);
    if (saveState().appNotificationsDisabled() == _appNotificationsDisabled)
        return;
    // Cancelling works without a character, but setting up notifications again needs the reminders
    // of one who is logged in.
    if (saveState().appNotificationsDisabled())
        doCancelLocalNotifications();
    else if (loggedIn())
        mine<Reminders>().updateNotifications();
}
