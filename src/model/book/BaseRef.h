// What the rows of most data tables share: an id, a name and a description, an icon and a thumbnail.
#pragma once

#include <string>

#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"

class Asset;

class BaseRef : public Object {
public:
    BaseRef(int id, const XMLReader& row);

    const int id;
    // File names below the folders of the row's kind.
    const std::string icon;
    const std::string thumbnail;
    // Whether the pictures may be loaded from the packaged files.
    const bool loadLocal;

    // In the language of the present login.
    virtual std::string name() const;
    virtual std::string desc() const;

    std::string getIconURL() const;
    // Falls back to the icon's URL.
    std::string getThumbnailURL() const;
    Ref<Asset> getIconAsset(bool center = false, double scale = 1) const;
    Ref<Asset> getThumbnailAsset(bool center = false, double scale = 1) const;

protected:
    // The AssetURL folder of this kind of row. If it is empty, file names are whole URLs.
    virtual std::string assetFolder() const { return {}; }
    // The row that supplies this one's pictures.
    virtual const BaseRef& pictured() const { return *this; }

private:
    std::string address(const char* folder, const std::string& file) const;

    const std::string _name, _desc;
};
