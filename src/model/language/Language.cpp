#include "model/language/Language.h"

#include <memory_resource>
#include <optional>
#include <string>
#include <unordered_map>

#include "model/utility/Markup.h"
#include "model/xml/XMLDocument.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/text/Utf.h"

namespace {

// Thousands of small texts, made and thrown away together.
struct Texts {
    std::pmr::monotonic_buffer_resource room;
    std::pmr::unordered_map<std::pmr::string, std::pmr::string> byKey{&room};
};

int languageID = 0;
std::optional<Texts> texts(std::in_place);

}  // namespace

void Language::initClient(const std::string& language) {
    const XMLDocument document(packagedFile("ClientLanguage.xml").value_or(""));
    const XMLReader table = document.root();
    for (const XMLReader& translation : table.children("data"))
        if (translation["lang"].written == language)
            return init(translation);
    init(table);
}

void Language::init(const XMLReader& table) {
    languageID = table["id"].integer();
    texts.emplace();
    for (const XMLReader& entry : table.children("s")) {
        const std::string key = entry["l"].link();
        const auto [place, added] = texts->byKey.try_emplace(std::pmr::string(key, &texts->room));
        if (!added)
            warn("Duplicate Language entry for link '" + key + "'");
        const XMLValue text = entry["t"];
        place->second = text.exists() ? text.written : entry.content().written;
    }
}

std::string Language::getString(std::string_view key, const TextValues& values, bool color) {
    const auto found = texts->byKey.find(std::pmr::string(toLower(key)));
    const bool known = found != texts->byKey.end() && !found->second.empty();
    return Util::parseStringValues(std::string(known ? std::string_view(found->second) : key), values, color);
}

int Language::ID() {
    return languageID;
}
