// Locates content files: some are packaged with the program, all are on the content host.
#pragma once

#include <functional>
#include <string>

#include "runtime/base/Object.h"

class AssetSource {
public:
    // Receives the bytes of a file, and returns whether they were usable.
    using Use = std::function<bool(const std::string& bytes, bool local)>;

    // What became of a request.
    struct Outcome {
        // Whether a copy was usable.
        bool found = false;
        // Whether there is no such file, so that asking again is of no use.
        bool missing = false;
        // Why nothing was usable.
        std::string error = {};
    };
    using Done = std::function<void(const Outcome&)>;

    // Offers the packaged copy first, if the platform has one and the data row allows it, and otherwise the host's. A
    // host that fails is asked a second time after a pause. Both callbacks come from the event loop and end with the
    // owner. Progress runs from 0 to 1.
    static void load(const std::string& path, bool loadLocal, Object* owner, Use use, Done done,
                     std::function<void(double)> progress = {});

    // Changes the cache-busting suffix of all later URLs.
    static void renew();
    static std::string getLocalizedUrl(const std::string& path);
};
