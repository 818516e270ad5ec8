/*
 * Parses, writes and reads JSON without throwing on bad input: each reader checks the type first
 * and falls back to a default.
 */
#include "com/Json.h"

#include <nlohmann/json.hpp>

Json parseJSON(const std::string& text) {
    // Copying and writing a value recurse, so its depth must be limited.
    constexpr int MAX_DEPTH = 64;
    bool tooDeep = false;
    // Once set, tooDeep stays set, so the rest of the text is discarded too and the result becomes
    // null, not a truncated record.
    const auto keep = [&](int depth, Json::parse_event_t, Json&) { return !(tooDeep |= depth > MAX_DEPTH); };
    Json value = Json::parse(text, keep, false);
    return tooDeep || value.is_discarded() ? Json() : value;
}

Json parseRecord(const std::string& text) {
    Json value = parseJSON(text);
    return value.is_object() ? value : Json::object();
}

std::string jsonText(const Json& value) {
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// The result refers into `record`, or to a shared null, so it must not be used after `record` is
// gone.
const Json& jsonMember(const Json& record, const std::string& key) {
    static const Json none;
    const auto found = record.find(key);
    return found == record.end() ? none : *found;
}

std::string asText(const Json& value, const std::string& standard) {
    return value.is_string() ? value.get<std::string>() : standard;
}

std::int64_t asNumber(const Json& value) {
    // The bound keeps the cast defined: 3.7 gives 3, while 1e19 gives 0.
    const bool fits = value.is_number() && std::abs(value.get<double>()) < 0x1p63;
    return fits ? value.get<std::int64_t>() : 0;
}

bool asFlag(const Json& value) {
    return value.is_boolean() && value.get<bool>();
}
