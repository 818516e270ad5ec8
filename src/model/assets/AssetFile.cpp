/*
 * Fetches one file through AssetSource and decodes it as a clip or a picture. read() judges
 * whether the bytes are usable, progress goes out as CHANGE, and COMPLETE follows with or without
 * content.
 */
#include "model/assets/AssetFile.h"

#include "model/assets/AssetLoader.h"
#include "model/assets/AssetSource.h"
#include "runtime/display/PictureMemory.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/platform/Log.h"

namespace {

// A content host cannot fill more than this, and one file.
constexpr std::size_t MOST_MEMORY = 512u << 20;

}  // namespace

void AssetFile::load(std::function<void()> done) {
    auto complete = [this, done = std::move(done)](const AssetSource::Outcome& outcome) {
        if (!outcome.found)
            error("Couldn't load image url " + _path + ": " + outcome.error);
        // The loader replaces a failed file at the next request, but goes on sharing a missing
        // one.
        _failed = !outcome.found && !outcome.missing;
        _loaded = true;
        _loadedPerc = 1;
        // The state is set before this, because listeners read the file at once and done() counts
        // on loaded() to free the queue's place.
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
    // False counts as unusable bytes, so the source tries again or reports an error.
    if (pictureMemory() > MOST_MEMORY) {
        warn("There is no room for " + _path);
        return false;
    }
    const std::span<const std::uint8_t> file(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
    if (AssetLoader::urlIsClip(_path))
        _clip = ClipFile::read(file, _path);
    else
        _picture = Picture::decode(file, _path);
    return _clip || _picture;
}
