/*
 * Turns a missing factory or a std::runtime_error into null, so callers need only one check; other
 * exceptions pass through.
 */
#include "com/NativeContext.h"

#include "runtime/platform/Log.h"

Ref<NativeContext> createNativeContext(const NativeContextFactory& factory, const std::string& extensionID) {
    try {
        return factory ? factory(extensionID) : nullptr;
    } catch (const std::runtime_error& failure) {
        warn(extensionID + ": " + failure.what());
        return nullptr;
    }
}
