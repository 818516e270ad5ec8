#include "model/language/Language.h"

#include <pugixml.hpp>
#include <unordered_map>

#include "model/utility/Markup.h"
#include "model/utility/Parse.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/text/Utf.h"

namespace {

int languageID = 0;
std::unordered_map<std::string, std::string> texts;

}  // namespace

void Language::initClient(const std::string& language) {
    pugi::xml_document document;
    document.load_string(packagedFile("ClientLanguage.xml").value_or("").c_str());
    const pugi::xml_node standard = document.document_element();
    const pugi::xml_node translation = standard.find_child_by_attribute("data", "lang", language.c_str());
    init(translation ? translation : standard);
}

void Language::init(const pugi::xml_node& table) {
    languageID = Util::parseInteger(table.attribute("id").value());
    texts.clear();
    for (pugi::xml_node entry : table.children("s")) {
        const std::string key = toLower(entry.attribute("l").value());
        const std::string_view text = entry.attribute("t").value();
        if (texts.contains(key))
            warn("Duplicate Language entry for link '" + key + "'");
        texts[key] = text.empty() ? Util::trim(entry.text().get()) : text;
    }
}

std::string Language::getString(std::string_view key, const TextValues& values, bool color) {
    const auto found = texts.find(toLower(key));
    const bool known = found != texts.end() && !found->second.empty();
    return Util::parseStringValues(known ? found->second : std::string(key), values, color);
}

int Language::ID() {
    return languageID;
}
