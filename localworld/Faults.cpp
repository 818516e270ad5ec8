#include "localworld/Faults.h"

void Faults::set(const std::string& where, Fault fault) {
    const std::lock_guard lock(_mutex);
    _faults[where] = fault;
}

void Faults::clear() {
    const std::lock_guard lock(_mutex);
    _faults.clear();
}

std::optional<Fault> Faults::at(const std::string& place) const {
    const std::lock_guard lock(_mutex);
    for (std::size_t length = place.size();; length = place.find_last_of("./", length - 1)) {
        if (length == std::string::npos)
            length = 0;
        if (auto found = _faults.find(place.substr(0, length)); found != _faults.end())
            return found->second;
        if (length == 0)
            return std::nullopt;
    }
}
