#include "model/language/Language.h"

#include <pugixml.hpp>
#include <unordered_map>

#include "model/utility/Markup.h"
#include "model/xml/XMLReader.h"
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
    XMLReader table(document.document_element());
    for (const XMLReader& translation : table.children("data"))
        if (translation["lang"].written == language)
            return init(translation);
    init(table);
}

void Language::init(const XMLReader& table) {
    languageID = table["id"].integer();
    texts.clear();
    for (const XMLReader& entry : table.children("s")) {
        const std::string key = entry["l"].link();
        if (texts.contains(key))
            warn("Duplicate Language entry for link '" + key + "'");
        texts[key] = entry["t"].exists() ? entry["t"].text() : entry.content().text();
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
