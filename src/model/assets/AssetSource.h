// Where the files of the content come from: some lie with the program, all of them on the content host.
#pragma once

#include <functional>
#include <string>

#include "runtime/base/Object.h"

class AssetSource {
public:
    // Takes the bytes of a file, the program's own or the host's, and tells whether they are of use.
    using Use = std::function<bool(const std::string& bytes, bool local)>;

    // Offers the program's own copy, where the platform has one and the data row allows it, and if that is of no use,
    // the host's. Then tells whether one was of use. Both calls come from the loop and end with the owner. The progress
    // goes from 0 to 1.
    static void load(const std::string& path, bool loadLocal, Object* owner, Use use, std::function<void(bool)> done,
                     std::function<void(double)> progress = {});

    // Lets every later address differ from all earlier ones, so that no cache on the way knows it.
    static void renew();
    static std::string getLocalizedUrl(const std::string& path);
};
