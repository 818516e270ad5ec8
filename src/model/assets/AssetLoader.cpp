#include "model/assets/AssetLoader.h"

#include <deque>
#include <unordered_map>

#include "model/assets/AssetFile.h"
#include "model/assets/AssetSource.h"
#include "model/assets/ClipAsset.h"
#include "model/assets/ImageAsset.h"
#include "model/utility/Memory.h"
#include "runtime/display/PictureMemory.h"
#include "runtime/layout/ClipFile.h"

namespace {

// The limits on simultaneous downloads of pictures and of clips.
constexpr std::size_t LOAD_COUNT = 50;
// Beyond this many bytes, new files take the place of those that no asset shows.
constexpr std::size_t KEPT_MEMORY = 256u << 20;

struct Queue {
    std::deque<Ref<AssetFile>> waiting;
    std::vector<Weak<AssetFile>> loading;

    void start();
};

// All files in memory by their paths. Never destroyed: at the program's end, the pictures could no longer be released
// in good order.
std::unordered_map<std::string, Weak<AssetFile>>& files = *new std::unordered_map<std::string, Weak<AssetFile>>;
// Those that stay in memory when no asset shows them.
std::vector<Ref<AssetFile>>& kept = *new std::vector<Ref<AssetFile>>;
Queue &images = *new Queue, &clips = *new Queue;

void Queue::start() {
    std::erase_if(loading, [](const Weak<AssetFile>& file) { return !file || file->loaded(); });
    while (loading.size() < LOAD_COUNT && !waiting.empty()) {
        const Ref<AssetFile> file = waiting.front();
        waiting.pop_front();
        loading.push_back(file);
        // The file holds a reference to itself until its download ends.
        file->load([this, file] { start(); });
    }
}

// Null for an empty path.
Ref<AssetFile> fileOf(const std::string& path, bool loadLocal) {
    if (path.empty())
        return nullptr;
    Weak<AssetFile>& known = files[path];
    if (const Ref<AssetFile> file = known.get(); file && !file->failed())
        return file;
    if (pictureMemory() > KEPT_MEMORY)
        kept.clear();
    const Ref<AssetFile> file = kept.emplace_back(make<AssetFile>(path, loadLocal));
    known = file;
    Queue& queue = AssetLoader::urlIsClip(path) ? clips : images;
    queue.waiting.push_back(file);
    queue.start();
    return file;
}

}  // namespace

Ref<Asset> AssetLoader::getAsset(const std::string& path, const AssetOptions& options) {
    if (urlIsClip(path))
        return getClipAsset(path, options);
    return getImageAsset(path, options);
}

Ref<ImageAsset> AssetLoader::getImageAsset(const std::string& path, const AssetOptions& options) {
    const Ref<ImageAsset> asset = make<ImageAsset>(options.center, options.scale);
    asset->show(fileOf(path, options.loadLocal));
    return asset;
}

Ref<ClipAsset> AssetLoader::getClipAsset(const std::string& path, const AssetOptions& options) {
    const Ref<ClipAsset> asset = make<ClipAsset>(options);
    asset->show(fileOf(path, false));
    return asset;
}

bool AssetLoader::urlIsClip(const std::string& path) {
    return path.find(ClipFile::SUFFIX) != path.npos;
}

bool AssetLoader::assetIsCached(const std::string& path) {
    const auto known = files.find(path);
    return path.empty() || (known != files.end() && known->second);
}

void AssetLoader::clearCache() {
    files.clear();
    kept.clear();
    AssetSource::renew();
    Util::runGarbageCollection();
}

void AssetLoader::forgetFailures() {
    std::erase_if(files, [](const auto& entry) {
        const AssetFile* file = entry.second.get();
        return !file || (file->loaded() && !file->picture() && !file->clip());
    });
}
