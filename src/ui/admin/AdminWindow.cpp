/*
 * Wires the console's buttons to requests and further windows. Searches send what is typed in one
 * shared field and open the found player or guild in a child window, which gives way to this one
 * again when it closes. The number of characters is asked for on entering the stage and again at
 * the press of a button. Choosing another server instance disconnects and logs in again there. The
 * item report lets the administrator pick an item, then shows its contents or what it is exchanged
 * for.
 */
#include "ui/admin/AdminWindow.h"

#include "dalcs/AdminDALC.h"
#include "extensions/ServerExtension.h"
#include "model/consumable/ConsumableRef.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Settings.h"
#include "model/server/ServerBook.h"
#include "model/utility/Markup.h"
#include "model/utility/SaveState.h"
#include "model/utility/Web.h"
#include "ui/admin/AdminCharacterWindow.h"
#include "ui/admin/AdminGuildWindow.h"
#include "ui/admin/AdminServerWindow.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemSearchWindow.h"

AdminWindow::AdminWindow() : AdminToolWindow("admin/AdminWindow") {
    setButton("messageGlobalBtn", "admin_global"_text(), [this] { doMessage(false); });
    setButton("messageInstanceBtn", "admin_instance"_text(), [this] { doMessage(true); });
    // Enter does the same as the global button, so a message for the instance alone needs its own
    // button.
    onEnter(messageTxt, [this] { doMessage(false); });
    addSearches();
    addInstances();
    setButton("toolsBtn", "admin_tools"_text(), [this] { openChild<AdminServerWindow>(); });
    setButton("wikiBtn", "admin_wiki"_text(), [] { Util::loadWebsite(settings("application")["wiki"].text()); });
    setButton("itemsBtn", "admin_items"_text(), [this] { showItemReport(); });
    setButton("zonesBtn", "admin_zones"_text(),
              [] { DialogManager::showDialog(make<CharacterInfoListWindow>(getZoneRewardsPage(), lang::UI_ZONES())); });
    onPress("checkInfoBtn", &AdminWindow::doCheckInfo);
    addEventListener(Event::ADDED_TO_STAGE, this, &AdminWindow::doCheckInfo);
}

void AdminWindow::addSearches() {
    // The buttons below keep copies of these four helpers, because their actions run long after
    // this method has returned.
    const auto player = [this](const AdminDALC::CharacterSearch& search) {
        send(AdminDALC::doCharacterSearch(search),
             [this](const Message& reply) { openChild<AdminCharacterWindow>(AdminCharacterData(reply)); });
    };
    const auto guild = [this](const AdminDALC::GuildSearch& search) {
        send(AdminDALC::doGuildSearch(search),
             [this](const Message& reply) { openChild<AdminGuildWindow>(AdminGuildData(reply)); });
    };
    // Both helpers read the field at the press, so each search uses the text as it stands then.
    const auto text = [this] { return searchNameTxt.text(); };
    // Text that is no number gives 0, and the search is sent with that.
    const auto number = [this] { return readWholeNumber(searchNameTxt); };
    setButton("playerIDBtn", "admin_id"_text(), [=] { player({.charID = number()}); });
    setButton("playerNameBtn", "admin_name"_text(), [=] { player({.name = text()}); });
    setButton("playerFernIDBtn", "admin_fern_id"_text(),
              [=] { player({.platform = AppInfo::PLATFORM_FERNWICK, .userID = text()}); });
    setButton("playerOrderIDBtn", "admin_order_id"_text(), [=] { player({.orderID = text()}); });
    setButton("guildIDBtn", "admin_id"_text(), [=] { guild({.guildID = number()}); });
    setButton("guildNameBtn", "admin_name"_text(), [=] { guild({.name = text()}); });
    setButton("guildInitialsBtn", "admin_initials"_text(), [=] { guild({.initials = text()}); });
}

void AdminWindow::addInstances() {
    const Ref<ServerRef> world = ServerBook::lookup(saveState().serverID());
    // An unknown server gives an empty list, so the dropdown is still placed but has nothing to
    // offer.
    const auto instances = world ? world->instances() : std::vector<Ref<ServerInstanceRef>>();
    const auto label = [](const Ref<ServerInstanceRef>& instance) { return Util::verbatim(instance->id); };
    showText("instanceTxt", "admin_server_instance"_text());
    Dropdown& field = place("instance", make<Dropdown>("admin_instance"_text(), makeOptions(instances, label)));
    const auto current = std::ranges::find(instances, ServerExtension::serverInstanceID(), &ServerInstanceRef::id);
    // Without a match, as when the connected instance is not in the list, no entry is selected
    // here.
    if (current != instances.end())
        field.setSelectedIndex(int(current - instances.begin()));
    // Listens only after the current instance has been selected, so that this first selection
    // cannot cause a new login. The list is captured by value because the choice comes later. The
    // selected index is used directly on it, so the options must keep the order of the instances.
    field.on(Event::CHANGE, this, [instances, &field] {
        ServerExtension::disconnect({.relog = true, .serverInstanceID = instances[field.selectedIndex()]->id});
    });
}

void AdminWindow::doCheckInfo() {
    send(AdminDALC::doInfoGeneral(), [this](const Message& reply) {
        showText("charactersTxt", std::to_string(reply.get(wire::SERVER_CHARACTERS)));
    });
}

void AdminWindow::doMessage(bool instance) {
    if (messageTxt.text().empty())
        return showError("admin_message_blank"_text());
    // Goes out without send, so this method waits for no reply, and it leaves the text in the
    // field: another press sends it again.
    AdminDALC::doGlobalMessage(messageTxt.text(), instance);
}

void AdminWindow::showItemReport() {
    ItemSearchWindow* chooser = openChild<ItemSearchWindow>(getCatalogue(), ItemSearchOptions{.showQty = false});
    // The item is read when the selection is made, since nothing is chosen yet at this point.
    chooser->on(Event::SELECT, this, [=, this] { showYield(chooser->selectedItem()); });
}

// What a loot box holds, or what any other item is exchanged for.
void AdminWindow::showYield(const Ref<ItemRef>& item) {
    // Null for an item that is no consumable, which then takes the way of the exchange below.
    const auto* consumable = dynamic_cast<const ConsumableRef*>(item.get());
    if (consumable && consumable->consumableType == ConsumableRef::CONSUMABLE_TYPE_LOOT) {
        // Contents are shown without a request from here, while an exchange has to be asked of the
        // server.
        DialogManager::showDialog(make<ItemContentsWindow>(item, 1, nullptr, false));
        return;
    }
    send(AdminDALC::doInfoExchange(item->id, item->itemType), [](const Message& reply) {
        showItems(ItemData::listFromMessage(reply), {.compare = false, .name = lang::UI_EXCHANGE()});
    });
}
