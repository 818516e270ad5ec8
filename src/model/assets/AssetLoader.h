// Loads every picture and animation of the content. The returned asset can be placed at once and fills itself when its
// file has arrived.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class Asset;
class ClipAsset;
class ImageAsset;

struct AssetOptions {
    // Centres a picture on the asset's origin. Clips have an origin of their own.
    bool center = false;
    // Whether the data row allows a picture to come from the program's own files.
    bool loadLocal = false;
    double scale = 1;
    // The part of a clip to show in place of the whole.
    std::string definition = {};
    // Whether nested animations start at a random frame, and whether they play at all.
    bool playRandom = false;
    bool animated = true;
};

class AssetLoader {
public:
    // An animated clip or a picture, as the path says.
    static Ref<Asset> getAsset(const std::string& path, const AssetOptions& options = {});
    static Ref<ImageAsset> getImageAsset(const std::string& path, const AssetOptions& options = {});
    static Ref<ClipAsset> getClipAsset(const std::string& path, const AssetOptions& options = {});

    static bool urlIsClip(const std::string& path);
    // Whether the file has been asked for before, or there is nothing to ask for.
    static bool assetIsCached(const std::string& path);
    // Empties the cache, so that later requests download again. Assets on the screen are not affected.
    static void clearCache();
    // Lets the files that could not be fetched be tried again when they are next asked for.
    static void forgetFailures();
};
