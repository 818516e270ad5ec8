// JSON as it is exchanged with outside libraries. A value of the wrong type reads as the default.
#pragma once

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>

using Json = nlohmann::json;

// Null for text that is not JSON, or that is nested deeper than any record needs.
Json parseJSON(const std::string& text);
// An empty record for anything but a JSON object.
Json parseRecord(const std::string& text);
// Never throws: bytes that are not UTF-8 are replaced.
std::string jsonText(const Json& value);

// Null if `record` is no object or lacks the key.
const Json& jsonMember(const Json& record, const std::string& key);
std::string asText(const Json& value, const std::string& standard = {});
std::int64_t asNumber(const Json& value);
bool asFlag(const Json& value);
