#include "com/harrowfen/AndroidIAB.h"

#include "model/platform/Services.h"

AndroidIAB& AndroidIAB::androidIAB() {
    return *services().channel;
}

void AndroidIAB::getChannelName() {
    if (!call("getChannelName"))
        onStatus("getChannelName");
}

void AndroidIAB::loginByType(int loginType) {
    if (!call("loginByType", loginType))
        onStatus("loginFailed");
}

// An unknown report is one that nobody listens for.
void AndroidIAB::onStatus(const std::string& code, const std::string& level) {
    dispatchEvent(AndroidBillingEvent({code}, level));
}

bool AndroidIAB::call(const std::string&, int) {
    return false;
}
