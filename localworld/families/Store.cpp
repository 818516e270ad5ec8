// The shop's changing offer, the bundle for new players, month cards, and purchases on Steam.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/Feature.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Rows.h"
#include "server/CharacterConstants.h"
#include "server/MerchantConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int DAY = 24 * 3600, CARD_DAYS = 30;
constexpr std::int64_t OFFER_MILLISECONDS = 3600'000;

struct OfferTurn {
    static constexpr const char* NAME = "shopRotation";
    void keep(Archive& archive) { archive("until", until); }

    std::int64_t until = 0;
};

struct SteamOrder {
    // The place among what Steam sells; below 0 without an order.
    int product = -1;
};

// Each offer stands for an hour; after the last comes the first.
Message turnOffer(const GameServer& server, Player& player) {
    const int count = std::max(1, rowCount(server.rules().book("ShopBook").child("rotations"), "item"));
    std::int64_t& until = player.state<OfferTurn>().until;
    if (until <= nowMilliseconds()) {
        if (until > 0)
            player.put(CHARACTER_SHOP_ROTATION_ID, (player.get(CHARACTER_SHOP_ROTATION_ID) + 1) % count);
        until = nowMilliseconds() + OFFER_MILLISECONDS;
    }
    player.put(CHARACTER_SHOP_ROTATION_MILLISECONDS, nowMilliseconds() - until);
    Message offer;
    copyValues(player.values, offer, CHARACTER_SHOP_ROTATION_ID, CHARACTER_SHOP_ROTATION_MILLISECONDS);
    return offer;
}

void turnOffers(GameServer& server) {
    for (const auto& player : server.players())
        if (player->session)
            turnOffer(server, *player);
}

Message updateShopRotation(const Request& request) {
    return turnOffer(request.server, request.player());
}

// The offer is made once.
Message startOffer(const Request& request) {
    Player& player = request.player();
    if (player.get(CHARACTER_NBP_DATE).empty())
        player.put(CHARACTER_NBP_DATE, dateFromNow());
    return Message().put(CHARACTER_NBP_DATE, player.get(CHARACTER_NBP_DATE));
}

// An empty message for a card that the player never had.
Message cardOf(const Player& player, const std::string& product) {
    for (const Message& card : player.get(MONTHCARDS))
        if (card.get(MONTHCARD_PAYMENT_ID) == product)
            return card;
    return {};
}

Message keepCard(Player& player, const Message& card) {
    Messages cards = player.get(MONTHCARDS);
    std::erase_if(cards,
                  [&](const Message& old) { return old.get(MONTHCARD_PAYMENT_ID) == card.get(MONTHCARD_PAYMENT_ID); });
    cards.push_back(card);
    player.put(MONTHCARDS, std::move(cards));
    return card;
}

// A card that still runs is extended.
Message activateMonthCard(const Request& request) {
    Player& player = request.player();
    const std::string& product = request.get(MONTHCARD_PAYMENT_ID);
    std::vector<std::string>& paid = player.state<PaidCards>().products;
    const auto payment = std::ranges::find(paid, product);
    if (payment == paid.end())
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    paid.erase(payment);
    Message card = cardOf(player, product);
    if (card.empty())
        card.put(MONTHCARD_PAYMENT_ID, product).put(MONTHCARD_LASTGOT_DATE, dateFromNow(-DAY));
    const std::time_t start = std::max(now(), dateOf(card.get(MONTHCARD_TIMEOUT_DATE)));
    return keepCard(player, card.put(MONTHCARD_TIMEOUT_DATE, dateText(start + CARD_DAYS * DAY)));
}

Message claimMonthCard(const Request& request) {
    Player& player = request.player();
    Message card = cardOf(player, request.get(MONTHCARD_PAYMENT_ID));
    if (dateOf(card.get(MONTHCARD_TIMEOUT_DATE)) <= now())
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    if (isToday(dateOf(card.get(MONTHCARD_LASTGOT_DATE))))
        throw Refusal{ErrorCode::EVENT_ALREADY_LOOTED};
    const pugi::xml_node product = request.server.payments().product(card.get(MONTHCARD_PAYMENT_ID));
    const Items reward = {{CREDITS, CURRENCY, product.attribute("daily").as_int()}};
    player.give(reward);
    return keepCard(player, card.put(MONTHCARD_LASTGOT_DATE, dateFromNow())).add(listOf(reward));
}

Message startSteamPurchase(const Request& request) {
    if (!request.server.payments().product("steam", request.get(PAYMENT_ID, -1)))
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    request.player().state<SteamOrder>().product = request.get(PAYMENT_ID);
    return {};
}

Message completeSteamPurchase(const Request& request) {
    Player& player = request.player();
    const pugi::xml_node product =
        request.server.payments().product("steam", std::exchange(player.state<SteamOrder>().product, -1));
    if (!product)
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    Message answer = listOf(Payments::sell(player, product, Payments::STEAM, ""));
    copyValues(player.values, answer, CHARACTER_GOLD, CHARACTER_CREDITS);
    return answer.put(PAYMENT_CREDITS, product.attribute("credits").as_int());
}

std::string setGoodsDelay(GameServer& server, std::istream& words) {
    words >> server.payments().goodsDelay;
    return "What was paid for arrives after " + std::to_string(server.payments().goodsDelay) + " seconds.\n";
}

const Feature STORE({
    .login = [](GameServer& server, Player& player, Message& record) { record.add(turnOffer(server, player)); },
    .tick = turnOffers,
    .commands = {{"goods", "SECONDS", "sets how long the goods of a payment take to arrive", setGoodsDelay}},
});

constexpr Command OFFERS[] = {
    {CharacterCommand::UPDATE_SHOP_ROTATION, updateShopRotation},
    {CharacterCommand::NBP_CHECK, startOffer},
    {CharacterCommand::ACTIVE_MONTH_CARD, activateMonthCard},
    {CharacterCommand::GET_MONTH_CARD_REWARD, claimMonthCard},
};

constexpr Command STEAM_PURCHASES[] = {
    {MerchantCommand::PAYMENT_STEAM_START, startSteamPurchase},
    {MerchantCommand::PAYMENT_STEAM_COMPLETE, completeSteamPurchase},
};

}  // namespace

Commands offerCommands() {
    return OFFERS;
}

Commands steamCommands() {
    return STEAM_PURCHASES;
}

}  // namespace world
