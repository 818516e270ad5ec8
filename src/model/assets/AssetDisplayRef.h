// What a thing looks like, as its data row describes it: a file of the content, a figure dressed like a player's, or
// an item.
#pragma once

#include <memory>
#include <string>

#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"

class Asset;
struct CharacterLook;

class AssetDisplayRef : public Object {
public:
    // The file lies in the folder, one of AssetURL. Nothing when the element describes no looks.
    static Ref<AssetDisplayRef> fromXML(const XMLReader& element, const std::string& folder);

    AssetDisplayRef(const XMLReader& element, const std::string& folder);
    ~AssetDisplayRef() override;

    // The key of descriptions that stand in a list.
    const std::string link;
    // Empty for what has no file.
    const std::string assetURL;
    // How far from its place it stands.
    const Point point;

    // A new one each time. Nothing for an item that does not exist.
    Ref<Asset> getAsset(bool center = false, double scale = 1) const;
    // Lets the files come before they are needed.
    void loadAssets();

private:
    Ref<Asset> makeAsset(bool center, double scale) const;

    const std::string _definition;
    const bool _loadLocal, _flipped;
    const double _scale;
    const std::unique_ptr<const CharacterLook> _character;
    const int _itemID, _itemType;
    bool _requested = false;
};
