#include "runtime/base/ClassName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <map>
#include <typeindex>

#include "runtime/base/Object.h"

const std::string& className(const Object& object) {
    static auto& names = *new std::map<std::type_index, std::string>;
    std::string& known = names[typeid(object)];
    if (known.empty()) {
        char* name = abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, nullptr);
        known = name ? name : "?";
        std::free(name);
        known = known.substr(0, known.find('<'));
        known.erase(0, known.rfind(':') + 1);
    }
    return known;
}
