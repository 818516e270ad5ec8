#include "model/platform/Services.h"

#include "model/platform/AppInfo.h"
#include "model/platform/LocalServices.h"

void AccountService::signIn(Object*, Done done) {
    done({});
}

AccountService& Services::accounts(int platform) {
    static AccountService none;
    const auto found = accountServices.find(platform);
    return found == accountServices.end() ? none : *found->second;
}

Services& services() {
    // Never destroyed: the program's last objects may still ask for them.
    static Services& all = *new Services;
    return all;
}

void startServices() {
    services() = AppInfo::live() ? Services() : localServices(AppInfo::platform());
}
