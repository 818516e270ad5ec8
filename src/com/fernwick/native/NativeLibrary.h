// The publisher's native library, as the native facades call it.
#pragma once

#include <nlohmann/json.hpp>

#include "com/fernwick/FernwickAPI.h"

namespace fernwick {

struct NativeLibrary {
    // Every operation goes through the one function "call", with its name, "FernwickAPI" + `operation`, in front.
    template <class... Arguments>
    Json operator()(const std::string& operation, const Arguments&... arguments) const {
        return context->call("call", Json::array({"FernwickAPI" + operation, arguments...}));
    }

    Ref<NativeContext> context;
    PlatformType platform;
};

}  // namespace fernwick
