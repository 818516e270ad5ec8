// The currencies that float over the game.

#include <gtest/gtest.h>

#include "hub/Project.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"
#include "ui/instance/RoomMode.h"

namespace {

TEST(CurrencyPlay, WindowsHaveInSightWhatTheyAskFor) {
    LocalWorld world;
    world.start();
    Player player(world, {.parameters = {{"userID", "veteran"}}});
    player.enterTown();
    EXPECT_TRUE(player.until(DialogManager::hasDialogUI)) << "the town has them";
    // Popups must be gone first, as the checks below count the children of the dialog layer.
    EXPECT_TRUE(player.until([] { return !DialogManager::hasPopup(); }));

    const Sprite& layer = Main::CONTAINER().getLayer(GameContainer::LAYER_DIALOG);
    const auto open = [&](const std::vector<int>& currencies) {
        Ref<TextWindow> window = make<TextWindow>("Shop", "All you need");
        DialogManager::showDialog(window, {.currencies = currencies});
        player.step(1);
        return window;
    };
    // Counts what lies in front of a window: 0 means it is topmost. With 6 children and the window
    // at index 3, it is 6 - 1 - 3 = 2.
    const auto above = [&](const Ref<TextWindow>& window) {
        return layer.childCount() - 1 - layer.childIndex(window.get());
    };

    // Where the scene has none, they go with the last window that wants them.
    setRoomMode(RoomMode::FISHING);
    // Both are opened in the order written, so the second window is the upper one.
    const Ref<TextWindow> first = open({CurrencyRef::CURRENCY_GOLD}),
                          second = open({CurrencyRef::CURRENCY_GOLD, CurrencyRef::CURRENCY_CREDITS});
    EXPECT_EQ(above(second), 2);
    EXPECT_EQ(layer.childCount(), 6);
    EXPECT_TRUE(DialogManager::hasDialogOffset());
    // Removing the lower window leaves the currencies in place, because the upper one still asks
    // for them. They vanish with that one.
    first->remove();
    EXPECT_TRUE(DialogManager::hasDialogUI());
    second->remove();
    EXPECT_FALSE(DialogManager::hasDialogUI());

    setRoomMode(RoomMode::NONE);
    EXPECT_TRUE(DialogManager::hasDialogOffset());
    // A window that asks for nothing covers the town's own currencies, and removing it brings them
    // back.
    const Ref<TextWindow> plain = open({});
    EXPECT_EQ(above(plain), 0);
    EXPECT_FALSE(DialogManager::hasDialogOffset());
    plain->remove();
    EXPECT_TRUE(DialogManager::hasDialogUI());
    // Set before logging out, so that the next login is refused and the player ends up at the
    // email window, where no currencies may remain.
    world.faults().set("4.1", {Fault::REFUSE, ErrorCode::LOGIN_ERROR});
    Main::PROJECT()->doLogout();
    EXPECT_TRUE(player.see("CharacterLoginEmailWindow"));
    EXPECT_FALSE(DialogManager::hasDialogUI());
}

}  // namespace
