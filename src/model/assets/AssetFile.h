// A picture or a clip of the content, fetched once for all assets that show it.
#pragma once

#include <memory>
#include <string>

#include "runtime/base/EventDispatcher.h"
#include "runtime/display/Picture.h"

struct Timeline;

// Sends Event::CHANGE while it downloads, and Event::COMPLETE once it has loaded or failed.
class AssetFile : public EventDispatcher {
public:
    // Clips always come from the content host.
    AssetFile(const std::string& path, bool loadLocal) : _path(path), _loadLocal(loadLocal) {}

    void load(std::function<void()> done);
    bool loaded() const { return _loaded; }
    // Whether it has ended without a file that may yet be had.
    bool failed() const { return _failed; }
    double loadedPerc() const { return _loadedPerc; }

    // The content: a picture, a clip, or neither.
    const Ref<Picture>& picture() const { return _picture; }
    const std::shared_ptr<const Timeline>& clip() const { return _clip; }

private:
    bool read(const std::string& bytes);

    const std::string _path;
    const bool _loadLocal;
    Ref<Picture> _picture;
    std::shared_ptr<const Timeline> _clip;
    double _loadedPerc = 0;
    bool _loaded = false, _failed = false;
};
