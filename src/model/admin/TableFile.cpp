#include "model/admin/TableFile.h"

#include <fmt/format.h>

#include <pugixml.hpp>
#include <sstream>

#include "runtime/storage/Storage.h"

namespace {

constexpr const char* TOO_LARGE = "The file is too large for this upload";

// Without a byte-order mark the text is UTF-8, whatever its declaration says.
pugi::xml_encoding encodingOf(std::string_view bytes) {
    const bool wide = bytes.starts_with("\xFF\xFE") || bytes.starts_with("\xFE\xFF");
    return wide ? pugi::encoding_auto : pugi::encoding_utf8;
}

}  // namespace

TableFile TableFile::read(const std::filesystem::path& path, std::size_t maxSize) {
    // Fails for devices and pipes too, which might never end.
    std::error_code unreadable;
    const std::uintmax_t size = std::filesystem::file_size(path, unreadable);
    if (!unreadable && size > maxSize)
        return {.error = TOO_LARGE};
    const std::optional<std::string> bytes = unreadable ? std::nullopt : readFile(path);
    if (!bytes)
        return {};

    pugi::xml_document document;
    const pugi::xml_parse_result parsed =
        document.load_buffer(bytes->data(), bytes->size(), pugi::parse_default, encodingOf(*bytes));
    if (!parsed)
        return {.error = fmt::format("{} at offset {}", parsed.description(), parsed.offset)};
    if (document.first_child() != document.last_child())
        return {.error = "The document has more than one root element"};

    std::ostringstream text;
    document.save(text, "", pugi::format_raw | pugi::format_no_declaration, pugi::encoding_utf8);
    if (text.view().size() > maxSize)
        return {.error = TOO_LARGE};
    return {.xml = std::move(text).str()};
}
