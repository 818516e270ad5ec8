// The appearance that a data row describes: a content file, a dressed figure, or an item.
#pragma once

#include <memory>
#include <string>

#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"

class Asset;
struct CharacterLook;

class AssetDisplayRef : public Object {
public:
    // The file lies in the folder, one of AssetURL. Null when the element describes no looks.
    static Ref<AssetDisplayRef> fromXML(const XMLReader& element, const std::string& folder);

    AssetDisplayRef(const XMLReader& element, const std::string& folder);
    ~AssetDisplayRef() override;

    // The key of descriptions that stand in a list.
    const std::string link;
    // The address of the file; empty for art that has none.
    const std::string assetURL;
    // The offset from the owner's position.
    const Point point;

    // A new one each time. Null for an item that does not exist.
    Ref<Asset> getAsset(bool center = false, double scale = 1) const;
    // Starts downloading the files ahead of their use.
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
