/*
 * Links an asset to a file that may still be downloading. show() fills it at once from a loaded
 * file, or else listens until the file's COMPLETE event leads to fill() and then complete().
 * clear() ends the listening and removes the content.
 */
#include "model/assets/Asset.h"

#include "model/assets/AssetFile.h"

Asset::Asset() = default;
Asset::~Asset() = default;

void Asset::show(const Ref<AssetFile>& file) {
    // Held for as long as it is shown, so that all who show it share it.
    _file = file;
    if (file && !file->loaded()) {
        file->addEventListener(Event::CHANGE, this, &Asset::onFileChange);
        file->addEventListener(Event::COMPLETE, this, &Asset::onFileComplete);
        return;
    }
    // No event is sent on this path, since whenLoaded() calls at once from now on.
    _loaded = true;
    _loadedPerc = 1;
    if (file)
        fill(*file);
}

void Asset::onFileChange() {
    setLoadedPerc(_file->loadedPerc());
}

void Asset::onFileComplete() {
    // The extra reference keeps the file alive should fill() lead to clear(), which drops _file.
    fill(*Ref<AssetFile>(_file));
    complete();
}

void Asset::leaveFile() {
    if (!_file)
        return;
    _file->removeEventListener(Event::CHANGE, this, &Asset::onFileChange);
    _file->removeEventListener(Event::COMPLETE, this, &Asset::onFileComplete);
    _file = nullptr;
}

void Asset::clear() {
    leaveFile();
    removeAllChildren();
    _object = {};
}

void Asset::setObject(DisplayObject* object) {
    _object = object;
    if (object && object != this)
        addChild(object);
}

void Asset::setLoadedPerc(double share) {
    _loadedPerc = share;
    dispatchEvent(Event::CHANGE);
}

void Asset::complete() {
    _loaded = true;
    _loadedPerc = 1;
    dispatchEvent(Event::COMPLETE);
}
