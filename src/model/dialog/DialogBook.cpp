/*
 * Loads the speakers' art and the dialogs, and finds either by its link.
 */
#include "model/dialog/DialogBook.h"

#include "model/assets/AssetURL.h"

void DialogBook::init(const XMLReader& document) {
    // The art comes before the dialogs, because a DialogFrameRef looks up its picture here while
    // it is built.
    _assets.clear();
    for (const XMLReader& element : document.children("asset"))
        if (const Ref<AssetDisplayRef> asset = AssetDisplayRef::fromXML(element, AssetURL::DIALOG))
            _assets[element["link"].link()] = asset;
    Book::init(document);
}

Ref<DialogRef> DialogBook::lookup(const std::string& link) {
    const Ref<DialogRef> dialog = Book::lookup(link);
    if (!dialog)
        warn("Unable to find dialog '" + link + "'");
    return dialog;
}

Ref<AssetDisplayRef> DialogBook::lookupAsset(const std::string& link) {
    // The search is in lower case, and an empty link finds nothing.
    const auto found = link.empty() ? _assets.end() : _assets.find(toLower(link));
    return found == _assets.end() ? nullptr : found->second;
}
