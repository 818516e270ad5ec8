#include "ui/guild/GuildShopPanel.h"

#include "dalcs/GuildDALC.h"
#include "events/dialog/DialogEvent.h"
#include "model/guild/GuildData.h"
#include "model/guild/GuildShopBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/guild/CurrencyHelp.h"
#include "ui/item/ItemIcon.h"
#include "ui/shop/Wares.h"
#include "ui/utility/ListView.h"

namespace {

class GuildShopTile : public GameItemSprite {
public:
    GuildShopTile(const Ref<GuildShopRef>& offer, int guildLevel, int wantedQty)
        : GameItemSprite("guild/GuildShopTile") {
        const Ref<ItemRef>& item = offer->itemRef;
        const int qty = item->allowQty ? wantedQty : 1;
        place("icon", make<ItemIcon>(item, qty));
        showText("nameTxt", item->coloredName());
        showText("costTxt", Util::numberFormat(double(offer->costHonor) * qty, false));
        // The level is only a hint: the server decides.
        if (guildLevel < offer->guildLvlReq) {
            showText("requirementTxt", lang::UI_CURRENT_GUILD_LVL({Util::numberFormat(offer->guildLvlReq)}));
            for (const char* name : {"bg", "honorIcon"})
                Util::showLocked(&part<DisplayObject>(name));
        }
        setItemTooltip(item, {.qty = qty, .type = getBuyAction(*item), .data = offer});
        setMouseChildren(false);
        setHandCursor(true);
        lightUp(*this, 0.15);
    }
};

}  // namespace

GuildShopPanel::GuildShopPanel(const Ref<GuildData>& data)
    : GameSprite("guild/GuildShopPanel"),
      _data(data),
      list(placeList({.rowHeight = 90, .columnWidth = 200})),
      qtyDropdown(place("qtyDropdown", makeQuantityDropdown())) {
    qtyDropdown.addEventListener(Event::CHANGE, this, &GuildShopPanel::showOffers);
    DialogManager::DISPATCHER().addEventListener(DialogEvent::PURCHASE_COMPLETE, this, &GuildShopPanel::load);
    onPress("helpBtn", [] { showCurrencyHelp(CurrencyRef::CURRENCY_HONOR); });
    load();
}

void GuildShopPanel::load() {
    showText("honorTxt", "-");
    const auto show = [this](const Message& reply) {
        showPart("loadingIcon", false);
        _data->updateData(reply);
        showText("honorTxt", Util::numberFormat(reply.get(wire::GUILD_HONOR), false));
        if (_guildLevel)
            return;
        _guildLevel = reply.get(wire::GUILD_LEVEL);
        showOffers();
    };
    const auto failed = [this](int errorCode) {
        showPart("loadingIcon", false);
        showErrorCode(errorCode);
    };
    ask(*this, GuildDALC::doLoadShop(), {.disable = false, .loading = std::nullopt, .show = show, .failed = failed});
}

void GuildShopPanel::showOffers() {
    if (!_guildLevel)
        return;
    std::vector<Ref<GuildShopRef>> offers = GuildShopBook::rows();
    std::erase_if(offers, [](const Ref<GuildShopRef>& offer) { return !offer->itemRef; });
    list.setRows(offers, [this](const Ref<GuildShopRef>& offer) {
        return make<GuildShopTile>(offer, *_guildLevel, getChosenQuantity(qtyDropdown));
    });
}
