// What the rows of most data tables share: an id, a name and a description, an icon and a thumbnail.
#pragma once

#include <string>
#include <string_view>

#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"

class BaseRef : public Object {
public:
    BaseRef(int id, const XMLReader& row);

    const int id;
    // File names below the folders of the row's kind.
    const std::string icon;
    const std::string thumbnail;
    // Whether the pictures may come from the program's own files.
    const bool loadLocal;

    // In the language of the present login.
    virtual std::string name() const;
    virtual std::string desc() const;

    virtual std::string getIconURL() const;
    // The icon's when there is no thumbnail.
    virtual std::string getThumbnailURL() const;

protected:
    // Where the pictures of this kind of row lie, such as "equipment/". Without a folder, file names are addresses.
    virtual std::string_view assetFolder() const { return {}; }

private:
    std::string address(std::string_view folder, const std::string& file) const;

    const std::string _name, _desc;
};
