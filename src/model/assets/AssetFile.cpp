#include "model/assets/AssetFile.h"

#include "model/assets/AssetLoader.h"
#include "model/assets/AssetSource.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/platform/Log.h"

void AssetFile::load(std::function<void()> done) {
    auto complete = [this, done = std::move(done)](bool found) {
        if (!found)
            error("Couldn't load image url " + _path);
        _loaded = true;
        _loadedPerc = 1;
        dispatchEvent(Event::COMPLETE);
        done();
    };
    auto progress = [this](double share) {
        _loadedPerc = share;
        dispatchEvent(Event::CHANGE);
    };
    AssetSource::load(
        _path, _loadLocal && !AssetLoader::urlIsClip(_path), this,
        [this](const std::string& bytes, bool) { return read(bytes); }, complete, progress);
}

bool AssetFile::read(const std::string& bytes) {
    const std::span<const std::uint8_t> file(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
    if (AssetLoader::urlIsClip(_path))
        _clip = ClipFile::read(file, _path);
    else
        _picture = Picture::decode(file, _path);
    return _clip || _picture;
}
