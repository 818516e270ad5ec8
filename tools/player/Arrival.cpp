// The test player's way from the start screen into the town.
#include "hub/Scenes.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/People.h"
#include "localworld/game/Staff.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "tools/player/Finder.h"
#include "tools/player/Player.h"
#include "tools/player/Quiet.h"
#include "ui/dialog/DialogManager.h"
#include "ui/payment/PaymentNBPWindow.h"

world::Player& Player::character() {
    return *_world.game().find(me().id());
}

void Player::enterTown() {
    world::GameServer& server = _world.game();
    server.beforeLogin = [&server, options = _options, first = !std::exchange(_prepared, true)](world::Player& player) {
        if (first && !options.newcomer && player.name().empty())
            world::season(server, player);
        if (first && options.admin)
            world::appoint(player, world::Office::ADMINISTRATOR);
        if (!options.popups)
            quietInWorld(server, player);
        if (first && options.prepare)
            options.prepare(player);
    };
    signIn();
    server.beforeLogin = {};
    const auto arrived = [this] { return scenes() && scenes()->current() && !sees("TransitionScreen"); };
    if (!until(arrived, 30))
        throw std::runtime_error("the town does not appear; the screen says:\n" + finder::textsOf(*_root));
    if (me().admin())
        saveState().setAdminPassword(world::adminPassword(server));
    if (_options.popups)
        return;
    quietAfterLogin();
    closePopups();
}

// Platforms that know no user by themselves get an e-mail account.
void Player::signIn() {
    if (AppInfo::platform() == AppInfo::PLATFORM_LOCAL && AppInfo::userID().empty())
        AppInfo::setUserID(_options.newcomer ? "wick" : "veteran");
    press("ServerSelectWindow/ServerSelectTile");
    until([this] { return loggedIn() || sees("CharacterLoginEmailWindow"); });
    if (until(loggedIn, 1) || !sees("CharacterLoginEmailWindow"))
        return;
    press("CharacterLoginEmailWindow/createBtn");
    type("CharacterCreateWindow/emailTxt", "player" + std::to_string(_world.game().players().size()) + "@lampwick.org");
    type("CharacterCreateWindow/passwordTxt", "Moth");
    type("CharacterCreateWindow/passwordAgainTxt", "Moth");
    press("CharacterCreateWindow/createBtn");
    until(loggedIn);
}

// Backs out of the popups that Quiet.cpp does not prevent.
void Player::closePopups() {
    constexpr int MOST = 20;
    for (int closed = 0; advance(0.1), DialogManager::hasPopup(); ++closed) {
        awaitRest();
        GameScreen* popup = DialogManager::getLastDialog();
        if (popup && closed == MOST)
            throw std::runtime_error(finder::className(*popup) + " stays open; see tools/player/Quiet.cpp");
        // This one ignores the back key.
        if (dynamic_cast<PaymentNBPWindow*>(popup))
            press("PaymentNBPWindow/closeBtn");
        else if (popup)
            popup->doBack();
    }
}
