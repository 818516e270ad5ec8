// Writes the world's state into a string and reads it back. A type lists its saved fields once, for both directions:
//
//   void keep(Archive& archive) { archive("casts", casts)("heaviest", heaviest); }
//
// A field is a number, an enum, a string, a Message, a type with keep(), or a pair, vector, deque, set or map of those.
// A field that the saved data lacks keeps its default, so fields can be added and removed freely.
#pragma once

#include <charconv>
#include <map>
#include <string>
#include <vector>

#include "runtime/net/Message.h"

namespace world {

class Archive {
public:
    bool loading() const { return _loading; }

    template <class T>
    Archive& operator()(const char* name, T& value) {
        if (!_loading)
            _fields[name] = pack(value);
        else if (const auto field = _fields.find(name); field != _fields.end())
            unpack(field->second, value);
        return *this;
    }

    template <class T>
    static std::string pack(const T& value) {
        if constexpr (requires(T & kept, Archive & archive) { kept.keep(archive); }) {
            Archive archive;
            const_cast<T&>(value).keep(archive);
            return pack(archive._fields);
        } else if constexpr (std::is_same_v<T, std::string>) {
            return value;
        } else if constexpr (std::is_same_v<T, Message>) {
            return value.encode();
        } else if constexpr (std::is_floating_point_v<T>) {
            char digits[32];
            return {digits, std::to_chars(digits, std::end(digits), value).ptr};
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            return std::to_string(std::int64_t(value));
        } else if constexpr (requires { value.second; }) {
            return element(pack(value.first)) + element(pack(value.second));
        } else {
            std::string list;
            for (const auto& each : value)
                list += element(pack(each));
            return list;
        }
    }

    template <class T>
    static void unpack(std::string_view data, T& value) {
        if constexpr (requires(Archive & archive) { value.keep(archive); }) {
            Archive archive;
            archive._loading = true;
            unpack(data, archive._fields);
            value.keep(archive);
        } else if constexpr (std::is_same_v<T, std::string>) {
            value = data;
        } else if constexpr (std::is_same_v<T, Message>) {
            value = Message::decode(data).value_or(value);
        } else if constexpr (std::is_floating_point_v<T>) {
            std::from_chars(data.begin(), data.end(), value);
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            if (std::int64_t number; std::from_chars(data.begin(), data.end(), number).ec == std::errc())
                value = T(number);
        } else if constexpr (requires { value.second; }) {
            unpack(takeElement(data), value.first);
            unpack(takeElement(data), value.second);
        } else if constexpr (requires { value.clear(); }) {
            for (value.clear(); !data.empty();) {
                auto each = blankElement<T>();
                unpack(takeElement(data), each);
                value.insert(value.end(), std::move(each));
            }
        } else {
            for (auto& each : value)
                if (!data.empty())
                    unpack(takeElement(data), each);
        }
    }

private:
    template <class List>
    static auto blankElement() {
        if constexpr (requires { typename List::mapped_type; })
            return std::pair<typename List::key_type, typename List::mapped_type>{};
        else
            return typename List::value_type{};
    }
    // An element of a list is written as "length:data".
    static std::string element(const std::string& data);
    static std::string_view takeElement(std::string_view& list);

    std::map<std::string, std::string> _fields;
    bool _loading = false;
};

}  // namespace world
