/*
 * Shows one player's record and starts the actions on that account. _player is the shared state:
 * the buttons and views read it when they are pressed, and doRefresh replaces it whole and
 * redraws. Some views open straight from _player, while others ask the server first. Windows that
 * change the account call doRefresh through reloadRecord, so later presses work with the new data.
 */
#include "ui/admin/AdminCharacterWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/character/Inventory.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "ui/admin/AdminCharacterItemsWindow.h"
#include "ui/admin/AdminCharacterPlatformsWindow.h"
#include "ui/admin/AdminCharacterPurchasesWindow.h"
#include "ui/admin/AdminRenameWindow.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Dialogs.h"
#include "ui/enchant/EnchantSelectWindow.h"
#include "ui/familiar/FamiliarStableWindow.h"
#include "ui/item/ItemSearchWindow.h"
#include "ui/mount/MountSelectWindow.h"

namespace {

// One row of the list of views: the name given to its tile, the button's caption, and what a press
// does.
struct AccountView {
    std::string name, caption;
    std::function<void()> open;
};

// A button as a row of the list of views.
class AdminViewTile : public GameSpriteContainer {
public:
    explicit AdminViewTile(const AccountView& view) : GameSpriteContainer("admin/AdminViewTile") {
        setName(view.name);
        showText("button", view.caption);
        onPress("button", view.open);
    }
};

}  // namespace

AdminCharacterWindow::AdminCharacterWindow(const AdminCharacterData& player)
    : AdminRecordWindow("admin/AdminCharacterWindow"),
      _player(player) {
    // Kicking is sent at once, without the confirmation that a ban and its removal ask for.
    onPress("kickBtn", [this] { send(AdminDALC::doKickPlayerName(_player.name)); });
    onPress("banBtn", [this] { confirmBan(true); });
    setButton("unbanBtn", "admin_unban"_text(), [this] { confirmBan(false); });
    onPress("renameBtn",
            [this] { openChild<AdminRenameWindow>(_player.name, AdminRenameWindow::TYPE_CHARACTER_NAME); });
    setButton("platformsBtn", "admin_platforms"_text(),
              [this] { openChild<AdminCharacterPlatformsWindow>(_player.id, _player.platforms); });
    onPress("itemsBtn", [this] { openChild<AdminCharacterItemsWindow>(_player.id); });
    addViews();
    update();
}

void AdminCharacterWindow::addViews() {
    // The handlers capture only `this`, so they do not depend on this local array and they see the
    // player as of the last refresh. The stable, the enchants and the mounts are already in
    // _player; the inventory, payments and offers are requested on each press.
    const AccountView views[] = {
        {"profileBtn", "admin_profile"_text(), [this] { showPlayer(_player.id, DialogManager::getDialogLayer(this)); }},
        {"inventoryBtn", "admin_inventory"_text(), [this] { showInventory(); }},
        {"paymentsBtn", "admin_payments"_text(), [this] { showPayments(); }},
        {"purchasesBtn", "admin_purchases"_text(), [this] { openChild<AdminCharacterPurchasesWindow>(_player.id); }},
        {"familiarStableBtn", lang::UI_STABLE(),
         [this] { DialogManager::showDialog(make<FamiliarStableWindow>(_player.familiarStable)); }},
        {"offerwallBtn", "admin_offers"_text(), [this] { showOfferwalls(); }},
        {"enchantsBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT),
         [this] { DialogManager::showDialog(make<EnchantSelectWindow>(_player.enchants)); }},
        {"mountsBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT),
         [this] { DialogManager::showDialog(make<MountSelectWindow>(_player.mounts)); }},
    };
    placeList({.rowHeight = 44}, "views").setRows(views, [](const AccountView& view) {
        return make<AdminViewTile>(view);
    });
}

void AdminCharacterWindow::update() {
    showRecord(_player.name, getPlayerPage(_player));
    // Exactly one of the two buttons shows, so a refresh after a ban swaps them.
    showPart("banBtn", !_player.banned);
    showPart("unbanBtn", _player.banned);
}

void AdminCharacterWindow::doRefresh() {
    // Searches by id, not by name, so the refresh still finds the player after a rename.
    send(AdminDALC::doCharacterSearch({.charID = _player.id}), [this](const Message& reply) {
        _player = AdminCharacterData(reply);
        update();
    });
}

void AdminCharacterWindow::confirmBan(bool ban) {
    // Copied, so that the request names the player the question showed, even if a refresh replaces
    // _player while it is open.
    const std::string name = _player.name;
    const TextKey question = ban ? "admin_ban_confirm"_text : "admin_unban_confirm"_text;
    confirm(this, ban ? "admin_ban"_text() : "admin_unban"_text(),
            question({Util::orQuestionMarks(Util::verbatim(name))}), [=, this] {
                // The reply itself is not read: the refresh fetches the new banned state and
                // update() redraws from it.
                send(ban ? AdminDALC::doBanPlayerName(name) : AdminDALC::doUnbanPlayerName(name),
                     [this](const Message&) { doRefresh(); });
            });
}

void AdminCharacterWindow::showInventory() {
    // The Inventory serves only to turn the reply into items; the window gets those and not the
    // Inventory.
    send(AdminDALC::doCharacterInventory(_player.id),
         [this](const Message& reply) { openChild<ItemSearchWindow>(make<Inventory>(reply)->items()); });
}

void AdminCharacterWindow::showPayments() {
    // The largest int as the limit asks for all payments in one reply, unlike the purchases
    // window, which requests rows by a limit.
    send(AdminDALC::doCharacterPayments(_player.id, std::numeric_limits<int>::max()), [this](const Message& reply) {
        openChild<CharacterInfoListWindow>(getPaymentsPage(CharacterPaymentData::listFromMessage(reply)),
                                           "admin_payments"_text());
    });
}

void AdminCharacterWindow::showOfferwalls() {
    send(AdminDALC::doCharacterOfferwalls(_player.id), [this](const Message& reply) {
        openChild<CharacterInfoListWindow>(getOfferwallsPage(CharacterOfferwallData::listFromMessage(reply)),
                                           "admin_offerwalls"_text());
    });
}
