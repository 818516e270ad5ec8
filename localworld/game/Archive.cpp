#include "localworld/game/Archive.h"

namespace world {

std::string Archive::element(const std::string& data) {
    return std::to_string(data.size()) + ":" + data;
}

std::string_view Archive::takeElement(std::string_view& list) {
    std::size_t length = 0;
    const std::size_t digits = std::from_chars(list.begin(), list.end(), length).ptr - list.begin();
    list.remove_prefix(std::min(digits + 1, list.size()));
    const std::string_view data = list.substr(0, length);
    list.remove_prefix(data.size());
    return data;
}

}  // namespace world
