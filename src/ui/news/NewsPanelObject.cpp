/*
 * Decides from the type of a news entry what its page does. An entry that names an item gets a
 * tooltip and no press handler; other types except TYPE_NONE send a press to act(). That opens a
 * web page, the offerwall or a feature, and for the last two closes the surrounding news window
 * first.
 */
#include "ui/news/NewsPanelObject.h"

#include "hub/Features.h"
#include "model/currency/CurrencyRef.h"
#include "model/item/ItemBook.h"
#include "model/utility/Web.h"
#include "ui/news/NewsWindow.h"
#include "ui/platform/Offerwall.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/shop/Wares.h"

namespace {

// A type that is absent here and not handled earlier in act() does nothing when pressed.
constexpr std::pair<NewsRef::Type, Feature> FEATURE_PAGES[] = {
    {NewsRef::TYPE_SHOP, Feature::SHOP},         {NewsRef::TYPE_PVP, Feature::PVP},
    {NewsRef::TYPE_ZONE, Feature::ZONE},         {NewsRef::TYPE_RAID, Feature::RAID},
    {NewsRef::TYPE_FUSION, Feature::FUSION},     {NewsRef::TYPE_RIFT, Feature::RIFT},
    {NewsRef::TYPE_GAUNTLET, Feature::GAUNTLET}, {NewsRef::TYPE_GVG, Feature::GVG},
    {NewsRef::TYPE_GUILD, Feature::GUILD},       {NewsRef::TYPE_FAMILIAR_STABLE, Feature::FAMILIAR_STABLE},
    {NewsRef::TYPE_INVASION, Feature::INVASION}, {NewsRef::TYPE_ENCHANT, Feature::ENCHANTS},
    {NewsRef::TYPE_BRAWL, Feature::BRAWL},       {NewsRef::TYPE_FISHING, Feature::FISHING},
    {NewsRef::TYPE_GVE, Feature::GVE},
};

// Expects exactly two pieces, an id and the text of an item type: "12,x" looks up id 12 with the
// type that x stands for. One piece or three give null, as does an entry of another type.
Ref<ItemRef> advertisedItem(const NewsRef& news) {
    const std::vector<std::string_view> pieces = Util::split(news.value, ',');
    if (news.type != NewsRef::TYPE_ITEM || pieces.size() != 2)
        return nullptr;
    return ItemBook::lookup(Util::parseInteger(pieces[0]), ItemRef::getItemType(pieces[1]));
}

}  // namespace

NewsPanelObject::NewsPanelObject(const Ref<NewsRef>& newsRef, Point size)
    : PromoObject(newsRef, size),
      newsRef(newsRef) {
    if (const Ref<ItemRef> item = advertisedItem(*newsRef))
        setItemTooltip(item, {.type = getBuyAction(*item)});
    else if (newsRef->type != NewsRef::TYPE_NONE)
        onPress(*this, &NewsPanelObject::act);
}

void NewsPanelObject::act() {
    if (newsRef->type == NewsRef::TYPE_URL)
        return Util::loadWebsite(newsRef->value);
    if (newsRef->type == NewsRef::TYPE_OFFERWALL) {
        closeNews();
        showCurrencyServices(CurrencyRef::CURRENCY_CREDITS);
        return showOfferwall();
    }
    // The requirement is checked before anything closes, so a player who does not meet it stays in
    // the news. Each type occurs once in the table, so one press opens at most one feature.
    for (const auto& [type, feature] : FEATURE_PAGES)
        if (type == newsRef->type && checkGameRequirement(getFeatureRequirement(feature))) {
            closeNews();
            showFeature(feature);
        }
}

// The page may also sit outside a news window; then there is nothing to close.
void NewsPanelObject::closeNews() {
    if (NewsWindow* window = ancestor<NewsWindow>())
        window->scrollOut();
}
