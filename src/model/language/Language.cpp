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
    // Never destroyed: its memory is freed with the arena.
    using ByKey = std::pmr::unordered_map<std::string_view, std::string_view>;
    ByKey& byKey = *std::pmr::polymorphic_allocator<>(&room).new_object<ByKey>();

    std::string_view keep(std::string_view text) {
        char* place = static_cast<char*>(room.allocate(text.size(), 1));
        return {place, text.copy(place, text.size())};
    }
    std::string_view find(std::string_view key) const {
        const auto found = byKey.find(key);
        return found == byKey.end() ? std::string_view() : found->second;
    }
};

int languageID = 0;
// The server's texts, and the packaged ones for what it does not name.
std::optional<Texts> texts(std::in_place), packagedTexts(std::in_place);

// `attribute` is the one that holds an entry's text; without it, "t" does.
void fill(std::optional<Texts>& target, const XMLReader& table, const char* attribute) {
    target.emplace();
    // About as many as there are entries, so that it need not grow again and again.
    target->byKey.reserve(table.source().size / 64);
    for (const XMLReader& entry : table.children("s")) {
        const std::string key = entry["l"].link();
        const XMLValue translated = entry[attribute], text = translated.exists() ? translated : entry["t"];
        const auto [place, added] = target->byKey.insert_or_assign(
            target->keep(key), target->keep(text.exists() ? text.written : entry.content().written));
        if (!added)
            warn("Duplicate Language entry for link '" + key + "'");
    }
}

}  // namespace

void Language::initClient(const std::string& language) {
    const XMLDocument document(packagedFile("ClientLanguage.xml").value_or(""));
    init(XMLReader());
    fill(packagedTexts, document.root(), language.c_str());
}

void Language::init(const XMLReader& table) {
    languageID = table["id"].integer();
    fill(texts, table, "t");
}

std::string Language::getString(std::string_view key, const TextValues& values, bool color) {
    if (key.empty())
        return {};
    const std::string link = toLower(key);
    std::string_view text = texts->find(link);
    if (text.empty())
        text = packagedTexts->find(link);
    return Util::parseStringValues(std::string(text.empty() ? key : text), values, color);
}

int Language::ID() {
    return languageID;
}
