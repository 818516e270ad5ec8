/*
 * Links the crafting windows to the player's bag and to the server's replies. followBag() ties one
 * callback to three events, and doItemExchange() sends stacks off, passes the reply to
 * applyCraft() and then shows the gains.
 */
#include "ui/craft/CraftActions.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/equipment/Equipment.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "ui/dialog/Ask.h"
#include "ui/item/ItemOpeners.h"

// Equipment has its own event source, apart from the character's two events. One action may raise
// several of them, so `changed` must bear being run repeatedly.
void followBag(Object* owner, const std::function<void()>& changed) {
    me().equipment->on(Event::CHANGE, owner, changed);
    me().on(CharacterEvent::INVENTORY_CHANGE, owner, changed);
    me().on(CharacterEvent::LOCKED_ITEMS_CHANGE, owner, changed);
}

void applyCraft(const Message& reply, const char* economyType, CurrencyChangeType kind) {
    me().applyItemChanges(reply);
    FernwickAnalytics::checkEconomyTransaction({economyType, ECONOMY_CONTEXT_CRAFT, kind}, reply,
                                               ItemData::listFromMessage(reply.get(wire::ITEM_REMOVED)),
                                               ItemData::listFromMessage(reply.get(wire::ITEM_ADDED)));
}

ItemListWindow* showGainedItems(const Message& list) {
    const ItemDatas items = ItemData::listFromMessage(list);
    return items.empty() ? nullptr : showItems(items, {.added = true});
}

void doItemExchange(Object& owner, const ItemDatas& stacks, CurrencyChangeType kind, std::function<void()> done) {
    ask(owner, MerchantDALC::doItemExchange(stacks),
        {.apply = [kind](const Message& reply) { applyCraft(reply, ECONOMY_TYPE_CRAFT_EXCHANGE, kind); },
         .show =
             [done = std::move(done)](const Message& reply) {
                 // `done` runs even if the reply added nothing, since an empty list just shows no
                 // window.
                 showGainedItems(reply.get(wire::ITEM_ADDED));
                 done();
             }});
}
