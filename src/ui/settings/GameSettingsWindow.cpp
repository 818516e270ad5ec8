/*
 * Hosts the settings tabs and carries out their saving in two steps. close() first asks the panels
 * to save and sends the character's configuration if one of them wants it, then scrolls out.
 * remove() later calls clear() on the same panels, so that the game follows the new choices. Both
 * steps skip tabs that were never shown.
 */
#include "ui/settings/GameSettingsWindow.h"

#include "dalcs/CharacterDALC.h"
#include "hub/Logout.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "runtime/display/Stage.h"
#include "ui/admin/AdminOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/display/Screen.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/news/NewsOpeners.h"
#include "ui/settings/GameSettingsGeneralPanel.h"
#include "ui/settings/GameSettingsLanguagePanel.h"
#include "ui/utility/Tabs.h"

namespace {

constexpr int FRAME_RATE_STEP = 5, MAX_FRAME_RATE = 60;

bool canSignIn() {
    const GamesServices& kit = *services().gamesServices;
    return AppInfo::platform() == AppInfo::PLATFORM_ANDROID && kit.isSupported() && !kit.isSignedIn();
}

}  // namespace

GameSettingsWindow::GameSettingsWindow()
    : GameSpriteWindow("settings/GameSettingsWindow"),
      tabs(placeTabs({{"generalBtn", [] { return make<GameSettingsGeneralPanel>(); }},
                      {"languageBtn", [] { return make<GameSettingsLanguagePanel>(); }}})) {
    onPress("closeBtn", &GameSettingsWindow::close);
    listenForBack(this, &GameSettingsWindow::close);
    onPress("newsBtn", [this] { showNewsWindow(this); });
    onPress("ignoresBtn", [this] { showChatIgnoresWindow(this); });
    showAccountButton();
    showAdminParts();
    tabs.select(TAB_GENERAL);
}

void GameSettingsWindow::showAccountButton() {
    // Logging out takes precedence, so at most one of the two buttons is shown.
    const bool logout = AppInfo::allowLogout(), signIn = !logout && canSignIn();
    showPart("logoutBtn", logout);
    showPart("signInBtn", signIn);
    onPress("logoutBtn", [] { doLogoutConfirm(); });
    onPress("signInBtn", [] {
        // Tested again at the press, since the player may have signed in after the window opened.
        if (canSignIn())
            services().gamesServices->signIn();
    });
    if (logout || signIn)
        return;
    // With neither account button shown, the other two move right by half its width: 40 for a
    // button 80 wide.
    for (const char* name : {"newsBtn", "ignoresBtn"}) {
        DisplayObject& button = part<DisplayObject>(name);
        button.setX(button.x() + part<DisplayObject>("logoutBtn").width() / 2);
    }
}

void GameSettingsWindow::showAdminParts() {
    showPart("adminBtn", me().admin());
    if (!me().admin())
        return;
    showText("adminBtn", "A");
    onPress("adminBtn", [] { showAdminTools(); });

    std::vector<DropdownObject> rates;
    // Entry i stands for (i + 1) * 5 frames, so 5 is at index 0 and 60 at index 11. A current rate
    // that isn't in the list leaves the first entry selected.
    int current = 0;
    for (int rate = FRAME_RATE_STEP; rate <= MAX_FRAME_RATE; rate += FRAME_RATE_STEP) {
        if (rate == Screen::STAGE().frameRate())
            current = int(rates.size());
        rates.push_back({std::to_string(rate)});
    }
    Dropdown& fps = place("placeholderFps", make<Dropdown>("FPS", rates));
    fps.setSelectedIndex(current);
    fps.on(Event::CHANGE, this, [&fps] { Screen::STAGE().setFrameRate((fps.selectedIndex() + 1) * FRAME_RATE_STEP); });
}

std::vector<GameSettingsPanel*> GameSettingsWindow::panels() const {
    std::vector<GameSettingsPanel*> made;
    // The cast holds because both tabs build a GameSettingsPanel. A new tab has to do so too, and
    // needs its place in the enum before TAB_COUNT.
    for (int tab = 0; tab < TAB_COUNT; ++tab)
        if (GameScreen* panel = tabs.panel(tab))
            made.push_back(static_cast<GameSettingsPanel*>(panel));
    return made;
}

void GameSettingsWindow::close() {
    bool send = false;
    // The |= calls saveChanges() on each panel even when an earlier one has returned true; a ||
    // would skip the rest.
    for (GameSettingsPanel* panel : panels())
        send |= panel->saveChanges();
    if (send && loggedIn())
        CharacterDALC::doSaveConfig(me());
    scrollOut();
}

void GameSettingsWindow::remove() {
    // A repeated call finds no parent and stops, so the panels aren't cleared twice.
    if (!parent())
        return;
    // The window has to be gone before clear() runs, because a dungeon ignores the auto-pilot
    // event while a window is open.
    GameSpriteWindow::remove();
    for (GameSettingsPanel* panel : panels())
        panel->clear();
}
