#include "localworld/Tables.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "localworld/Dates.h"
#include "runtime/platform/Package.h"
#include "runtime/storage/Storage.h"

namespace {

std::vector<std::filesystem::path> xmlFiles(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".xml")
            files.push_back(entry.path());
    std::ranges::sort(files);
    return files;
}

}  // namespace

Tables::Tables(std::filesystem::path folder, std::time_t start) : _folder(std::move(folder)), _start(start) {}

std::filesystem::path Tables::standardFolder() {
    return packageFolder().parent_path() / "tables";
}

std::map<std::string, std::string> Tables::documents() const {
    std::map<std::string, std::string> documents;
    for (const std::filesystem::path& file : xmlFiles(_folder))
        documents[file.filename()] = withDates(readFile(file).value_or(""));
    return documents;
}

std::string Tables::language(const std::string& code) const {
    pugi::xml_document languages;
    languages.load_file((_folder / "LanguageBook.xml").c_str());
    const pugi::xml_node list = languages.document_element().child("languages");
    pugi::xml_node language = list.find_child_by_attribute("language", "lang", code.c_str());
    if (!language)
        language = list.child("language");

    pugi::xml_document table;
    pugi::xml_node texts = table.append_child("data");
    texts.append_attribute("id") = int(std::distance(list.begin(), pugi::xml_node_iterator(language)));
    for (const std::filesystem::path& file : xmlFiles(_folder / "language")) {
        pugi::xml_document document;
        if (const auto result = document.load_file(file.c_str()); !result)
            throw std::runtime_error(file.string() + ": " + result.description());
        for (const pugi::xml_node& text : document.document_element().children("s")) {
            pugi::xml_node entry = texts.append_child("s");
            entry.append_attribute("l") = text.attribute("l").value();
            entry.append_attribute("t") = text.attribute(language.attribute("lang").value()).value();
        }
    }
    std::ostringstream written;
    table.save(written, "", pugi::format_raw);
    return written.str();
}

std::string Tables::withDates(std::string document) const {
    for (std::size_t at = 0; (at = document.find("\"@", at)) != document.npos; ++at) {
        const std::size_t end = document.find('"', at + 1);
        const std::time_t date = _start + secondsOf(document.substr(at + 2, end - at - 2));
        document.replace(at + 1, end - at - 1, dateText(date));
    }
    return document;
}
