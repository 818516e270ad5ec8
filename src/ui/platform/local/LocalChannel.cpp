/*
 * Answers the calls that the game makes to the channel extension, and reports results back as
 * named events. Each call is recorded and then sorted by its operation. Login and purchase wait
 * for the outcome set in LocalKit, while `checkout` and `queryTrades` are hooks that other code
 * fills in.
 */
#include "ui/platform/local/LocalChannel.h"

#include <nlohmann/json.hpp>

#include "model/platform/Services.h"
#include "runtime/platform/Application.h"

Json LocalChannel::call(const std::string& function, const Json& arguments) {
    if (function != AndroidIAB::CLASS_NAME)
        throw std::runtime_error("no such function");
    // The first argument names the operation and the rest are its values: for ["purchase", order],
    // values.at(0) is the order.
    const std::string operation = arguments.at(0);
    std::vector<std::string> values;
    for (std::size_t i = 1; i < arguments.size(); ++i)
        values.push_back(asText(arguments[i], jsonText(arguments[i])));
    record(operation, values);

    // An operation without a branch here is recorded and has no other effect. Results do not
    // travel in the return value, which is empty for each operation.
    if (operation == "initialize")
        queryTrades();
    else if (operation == "getChannelName")
        Timers::after(MOMENT, this, [this] { report("getChannelName", jsonText({{"channelName", name}})); });
    else if (operation == "loginByType")
        login();
    else if (operation == "purchase")
        purchase(parseRecord(values.at(0)));
    else if (operation == "exitGame")
        Application::current().quit();
    return {};
}

void LocalChannel::login() {
    answer(this, [this](Outcome result) {
        if (result == SUCCEED)
            report("loginSucceeded", jsonText({{"uid", localUserID()}, {"uname", USER_NAME}}));
        else
            report(result == CANCEL ? "loginInvalid" : "loginFailed");
    });
}

void LocalChannel::purchase(const Json& order) {
    answer(this, [=, this](Outcome result) {
        // The checkout may hold `done` for long, so it keeps only a weak reference and does
        // nothing once the channel is gone. The order's id is copied for the failure report. After
        // done(true) there is no report from here; the payment is left to queryTrades.
        const auto done = [self = Weak(this), id = asText(jsonMember(order, "sProductIndex"))](bool paid) {
            if (self && !paid)
                self->report("iabPurchaseFailed", id);
            // A payment may go through after the channel has given it up.
            if (self)
                self->queryTrades();
        };
        if (result == SUCCEED && checkout)
            checkout(order, done);
        else
            done(false);
    });
}

LocalChannel& localChannel() {
    // Throws if the extension is not registered or is of another type.
    return dynamic_cast<LocalChannel&>(*services().extensions.at(AndroidIAB::EXTENSION_ID));
}
