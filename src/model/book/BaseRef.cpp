#include "model/book/BaseRef.h"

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
    return address("icon/", icon);
}

std::string BaseRef::getThumbnailURL() const {
    return thumbnail.empty() ? getIconURL() : address("thumbnail/", thumbnail);
}

std::string BaseRef::address(std::string_view folder, const std::string& file) const {
    std::string address;
    if (!assetFolder().empty())
        address.append("assets/").append(assetFolder()).append(folder);
    return address + file;
}
