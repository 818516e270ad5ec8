/*
 * Resolves a row's texts and pictures when they are asked for. Texts go through Language at each
 * call, so they follow a change of language. Pictures go through pictured(), by which a derived
 * row can borrow those of another.
 */
#include "model/book/BaseRef.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/language/Language.h"

BaseRef::BaseRef(int id, const XMLReader& row)
    : id(id),
      icon(row["icon"].text()),
      thumbnail(row["thumbnail"].text()),
      loadLocal(row["loadLocal"].flag(true)),
      _name(row["name"].text()),
      _desc(row["desc"].text()) {}

std::string BaseRef::name() const {
    return Language::getString(_name);
}

std::string BaseRef::desc() const {
    return Language::getString(_desc);
}

std::string BaseRef::getIconURL() const {
    // Folder and file name are both taken from the pictured row, so a borrowed icon is also sought
    // in its owner's folder.
    return pictured().address("icon/", pictured().icon);
}

std::string BaseRef::getThumbnailURL() const {
    const std::string& file = pictured().thumbnail;
    // Falls back before an address is built, since an empty file name would give the bare folder.
    return file.empty() ? getIconURL() : pictured().address("thumbnail/", file);
}

Ref<Asset> BaseRef::getIconAsset(bool center, double scale) const {
    return AssetLoader::getAsset(getIconURL(), {.center = center, .loadLocal = pictured().loadLocal, .scale = scale});
}

Ref<Asset> BaseRef::getThumbnailAsset(bool center, double scale) const {
    return AssetLoader::getAsset(getThumbnailURL(),
                                 {.center = center, .loadLocal = pictured().loadLocal, .scale = scale});
}

std::string BaseRef::address(const char* folder, const std::string& file) const {
    const std::string place = assetFolder();
    // With the folder "a/", the icon "b.png" becomes "a/icon/b.png"; without a folder it stays
    // "b.png".
    return place.empty() ? file : place + folder + file;
}
