// The phones' small kits: the device's ids and the test reporter. This base stands for missing kits.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class DeviceKit : public Object {
public:
    // Each is empty where the device does not have it.
    virtual std::string androidID() const { return {}; }
    virtual std::string advertisingID() const { return {}; }
    virtual std::string vendorID() const { return {}; }

    virtual void startTestReporter(const std::string& /*appToken*/) {}
};
