#include "ui/guild/GuildlessWindow.h"

#include "model/service/ServiceBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/guild/GuildApplicationWindow.h"
#include "ui/guild/GuildCreateWindow.h"
#include "ui/guild/GuildInvitesWindow.h"
#include "ui/item/ItemPurchase.h"

GuildlessWindow::GuildlessWindow(bool scroll) : GameSpriteWindow("guild/GuildlessWindow", {.scroll = scroll}) {
    const Ref<ServiceRef> charter = ServiceBook::getFirstServiceByType(ServiceRef::SERVICE_TYPE_GUILD_CREATE);
    Util::setObjectEnabled(&part<DisplayObject>("createBtn"), bool(charter));
    onPress("invitesBtn", [this] { DialogManager::showDialog(make<GuildInvitesWindow>(), {.parent = this}); });
    onPress("findBtn", [this] { DialogManager::showDialog(make<GuildApplicationWindow>(), {.parent = this}); });
    onPress("createBtn", [this, charter] {
        DialogManager::showDialog(make<GuildCreateWindow>(charter),
                                  {.parent = this, .currencies = {getPriceCurrency(*charter)}});
    });
    listenForClose();
}
