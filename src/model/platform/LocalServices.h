// Services of this machine, with which the game can be tried out as on any platform. They answer after a moment, as
// people do, and fail when they are told to.
#pragma once

#include <optional>

#include "model/platform/Services.h"

// What a platform brings.
Services localServices(int platform);

struct LocalChannel : AndroidIAB {
    bool call(const std::string& operation, int argument) override;

    std::string name = "xiaomi";
    AndroidBillingEvent::Type loginReport = AndroidBillingEvent::LOGIN_SUCCEEDED;
};

struct LocalAccounts : AccountService {
    bool available() const override { return true; }
    std::string userName() const override;
    void signIn(Object* owner, Done done) override;

    // Why nobody can sign in.
    std::optional<std::string> refusal;
};
