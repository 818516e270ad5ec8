#include "localworld/game/Payments.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <cstdlib>
#include <nlohmann/json.hpp>
#include <utility>

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"
#include "server/MerchantConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

std::string fromBase64(const std::string& data) {
    std::string text(data.size(), '\0');
    const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                     reinterpret_cast<const unsigned char*>(data.data()), int(data.size()));
    text.resize(size < 0 ? 0 : size);
    // The padding at the end decodes to zeros.
    return text.substr(0, text.find_last_not_of('\0') + 1);
}

// Accepts a number or its text.
std::string member(const nlohmann::json& object, const char* name) {
    const auto found = object.find(name);
    if (found == object.end())
        return {};
    return found->is_string() ? found->get<std::string>() : found->dump();
}

bool isMonthCard(pugi::xml_node product) {
    return product.attribute("type").value() == std::string_view("month");
}

std::string answer(int error) {
    return nlohmann::json{{"error", error}}.dump();
}

}  // namespace

std::string Payments::receive(const std::string& data) {
    const auto order = nlohmann::json::parse(fromBase64(data), nullptr, false);
    const std::string receipt = member(order, "receipt");
    const bool store = !receipt.empty();
    const std::string id = store ? receipt.substr(0, receipt.find('#')) : member(order, "sProductIndex");
    if (!product(id))
        return answer(-1);
    const std::lock_guard lock(_mutex);
    if (store && !_receipts.insert(receipt).second)
        return answer(-2);
    const int character = std::atoi(member(order, store ? "charID" : "sUserId").c_str());
    const int platform = store ? IOS : std::max<int>(ANDROID, std::atoi(member(order, "platform").c_str()));
    _waiting.push_back({character, id, Platform(platform), receipt, nowMilliseconds()});
    if (platform == ANDROID)
        _unreported.emplace(member(order, "device"), id);
    return answer(0);
}

std::string Payments::findUnreported(const std::string& data) {
    const std::string device = member(nlohmann::json::parse(fromBase64(data), nullptr, false), "device");
    nlohmann::json products = nlohmann::json::array();
    const std::lock_guard lock(_mutex);
    const auto [first, last] = _unreported.equal_range(device);
    for (auto payment = first; payment != last; ++payment)
        products.push_back(payment->second);
    _unreported.erase(device);
    return products.dump();
}

void Payments::deliver(const GameServer& server) {
    const std::lock_guard lock(_mutex);
    std::erase_if(_waiting, [&](const Payment& payment) {
        if (payment.receipt.empty() && std::abs(nowMilliseconds() - payment.time) < 1000 * std::int64_t(goodsDelay))
            return false;
        if (Player* player = server.find(payment.character))
            sell(*player, product(payment.product), payment.platform, payment.receipt);
        return true;
    });
}

void Payments::keep(Archive& archive) {
    const std::lock_guard lock(_mutex);
    archive("receipts", _receipts)("waiting", _waiting);
}

pugi::xml_node Payments::product(const std::string& paymentID) const {
    return _rules.book("PaymentBook").find_node([&](pugi::xml_node row) {
        return !paymentID.empty() && row.attribute("paymentID").value() == paymentID;
    });
}

pugi::xml_node Payments::product(const std::string& platform, int place) const {
    for (const pugi::xml_node group : _rules.book("PaymentBook").children("platform"))
        if (fmt::format(",{},", group.attribute("types").value()).find("," + platform + ",") != std::string::npos)
            for (const pugi::xml_node row : group.children("payment"))
                if (place-- == 0)
                    return row;
    return {};
}

Items Payments::sell(Player& player, pugi::xml_node product, Platform platform, const std::string& order) {
    const int credits = product.attribute("credits").as_int(), dollars = product.attribute("dollars").as_int();
    const Items items = player.give(Rules::stacks(product));
    if (isMonthCard(product))
        player.state<PaidCards>().products.push_back(product.attribute("paymentID").value());
    player.give({{CREDITS, CURRENCY, credits}});
    player.put(CHARACTER_CREDITS_PURCHASED, player.get(CHARACTER_CREDITS_PURCHASED) + credits)
        .put(CHARACTER_DOLLARS_SPENT, player.get(CHARACTER_DOLLARS_SPENT) + dollars);
    player.payments.push_back(Message()
                                  .put(PAYMENT_ID, int(player.payments.size()) + 1)
                                  .put(PAYMENT_CREATE_DATE, recordDate(now()))
                                  .put(PAYMENT_USER_ID, "")
                                  .put(PAYMENT_PLATFORM, platform)
                                  .put(PAYMENT_CREDITS, credits)
                                  .put(PAYMENT_DOLLARS, dollars)
                                  .put(PAYMENT_PAYMENT_ID, product.attribute("paymentID").value())
                                  .put(PAYMENT_ORDER_ID, order));
    return items;
}

}  // namespace world
