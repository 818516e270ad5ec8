#include "ui/payment/PaymentNBPWindow.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltipStatTile.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/utility/FillBar.h"

PaymentNBPWindow::PaymentNBPWindow(const Ref<PaymentRef>& bundle)
    : GameSpriteWindow("payment/PaymentNBPWindow"),
      _bundle(bundle),
      _item(bundle->itemData ? bundle->itemData->itemRef : nullptr) {
    showText("nameTxt", Util::parseString(bundle->name()));
    showText("descTxt", Util::parseString(bundle->desc()));
    onPress("closeBtn", [this] { scrollOut(); });
    onPress("buyBtn", [this] { doPaymentPurchase(_bundle); });
    me().on(CharacterEvent::INVENTORY_CHANGE, this, [this] {
        update();
        if (soldOut())
            scrollOut();
    });
    _end->on(Event::CHANGE, this, [this] { updateTime(); });
    _end->on(Event::COMPLETE, this, [this] {
        me().dispatchEvent(CharacterEvent::NBP_DATE_CHANGE);
        scrollOut();
    });
    _end->setMillisecondsLeft(me().nbpMilliseconds());
    updateTime();
    update();
    doItemContents();
}

// A pending purchase is completed whatever the reply says, and also when the offer's time has closed the window.
void PaymentNBPWindow::doItemContents() {
    if (!_item)
        return replayPurchase(PaymentRef::PAYMENT_TYPE_NBP);
    ask(*this, MerchantDALC::doItemContents(_item->id, _item->itemType),
        {.always = [](const Message&) { replayPurchase(PaymentRef::PAYMENT_TYPE_NBP); },
         .show = [this](const Message& reply) { showContents(ItemData::listFromMessage(reply)); }});
}

void PaymentNBPWindow::showContents(const ItemDatas& contents) {
    list.setRows(contents, [](const ItemData& stack) {
        auto tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
        tile->showComparison();
        return tile;
    });
    showPreview(contents);
    showCost();
}

// Of several pieces for one slot the first counts.
void PaymentNBPWindow::showPreview(const ItemDatas& contents) {
    const Ref<Equipment> offered = make<Equipment>(), replaced = make<Equipment>();
    CharacterLook look{.hairID = 0};
    for (const ItemData& stack : contents) {
        const Ref<EquipmentRef> piece = dynamic_cast<EquipmentRef*>(stack.itemRef.get());
        const int slot = piece ? Equipment::getAvailableSlot(piece->equipmentType()) : -1;
        if (slot < 0 || offered->getEquipmentSlot(slot))
            continue;
        offered->setEquipmentSlot(piece, slot);
        replaced->setEquipmentSlot(me().equipment->getEquipmentSlot(slot), slot);
        look.wear(piece);
    }
    CharacterDisplay& figure = place("display", make<CharacterDisplay>(look, 3));
    figure.setScaleX(-figure.scaleX());
    const CharacterStats gained = offered->getStats(), lost = replaced->getStats();
    for (const Stat stat : {STAT_POWER, STAT_STAMINA, STAT_AGILITY})
        place("stat" + std::to_string(stat), make<ItemTooltipStatTile>(stat, gained[stat], gained[stat] - lost[stat]));
}

void PaymentNBPWindow::showCost() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS && !store().appStore->available())
        return showError(lang::ERROR_PAYMENT_UNAVAILABLE());
    showText("costTxt", PaymentBook::getPaymentRefData(_bundle).price);
    _priced = true;
    update();
}

void PaymentNBPWindow::updateTime() {
    showText("timeTxt", Util::timeFormat(_end->millisecondsLeft() / 1000));
    fillBar(part<Clip>("timeBar"), double(_end->millisecondsLeft()) / VariableBook::nbpMilliseconds());
}

void PaymentNBPWindow::update() {
    Util::setObjectEnabled(&part<DisplayObject>("buyBtn"), _priced && !soldOut());
}

bool PaymentNBPWindow::soldOut() const {
    return _item && _item->unique && me().hasOwnedItem(*_item);
}
