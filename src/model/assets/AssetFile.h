// A picture or a clip of the content, fetched once for all assets that show it.
#pragma once

#include <memory>
#include <string>

#include "runtime/base/EventDispatcher.h"
#include "runtime/display/Picture.h"

struct Timeline;

// Sends Event::CHANGE while it comes, and Event::COMPLETE once it is there or known to be missing.
class AssetFile : public EventDispatcher {
public:
    // Clips always come from the content host.
    AssetFile(const std::string& path, bool loadLocal) : _path(path), _loadLocal(loadLocal) {}

    void load(std::function<void()> done);
    bool loaded() const { return _loaded; }
    double loadedPerc() const { return _loadedPerc; }

    // What it shows: one of the two, or nothing.
    const Ref<Picture>& picture() const { return _picture; }
    const std::shared_ptr<const Timeline>& clip() const { return _clip; }

private:
    bool read(const std::string& bytes);

    const std::string _path;
    const bool _loadLocal;
    Ref<Picture> _picture;
    std::shared_ptr<const Timeline> _clip;
    double _loadedPerc = 0;
    bool _loaded = false;
};
