#include "runtime/net/MessageText.h"

#include <fmt/format.h>

#include <cctype>
#include <charconv>

namespace {

const char* const EMPTY_INTS = "int[]";
const char* const EMPTY_LONGS = "long[]";
const char* const EMPTY_BOOLS = "bool[]";
// One of these stands in every real, also in 1e-05, inf and nan.
const char* const REAL_SIGNS = ".en";

std::string toText(std::int32_t value) {
    return fmt::format("{}", value);
}
std::string toText(std::int64_t value) {
    return fmt::format("{}L", value);
}
std::string toText(bool value) {
    return value ? "true" : "false";
}
std::string toText(float value) {
    std::string text = fmt::format("{}", value);
    return text.find_first_of(REAL_SIGNS) == std::string::npos ? text + ".0" : text;
}
std::string toText(const std::string& value) {
    std::string text = "\"";
    for (char c : value) {
        if (c == '"' || c == '\\')
            text += '\\';
        text += c;
    }
    return text + '"';
}
std::string toText(const Bytes& value) {
    return fmt::format("<{:02x}>",
                       fmt::join(reinterpret_cast<const unsigned char*>(value.data.data()),
                                 reinterpret_cast<const unsigned char*>(value.data.data()) + value.data.size(), " "));
}
template <class T>
std::string toText(const std::vector<T>& list) {
    if (list.empty())
        return std::is_same_v<T, std::int32_t>   ? EMPTY_INTS
               : std::is_same_v<T, std::int64_t> ? EMPTY_LONGS
               : std::is_same_v<T, bool>         ? EMPTY_BOOLS
                                                 : "[]";
    std::string text;
    for (const T& value : list)
        text += (text.empty() ? "[" : ", ") + toText(value);
    return text + "]";
}
template <class T>
std::string toText(const Message::Field::Apart<T>& value) {
    return toText(*value);
}

// Reads what toText() wrote. Every part answers whether it understood the text.
class Parser {
public:
    explicit Parser(std::string_view text) : _left(text) {}

    bool atEnd() { return next() == '\0'; }

    bool read(Message& message) {
        if (!skip("{") || ++_depth > Message::MAX_DEPTH)
            return false;
        for (bool first = true; !skip("}"); first = false)
            if ((!first && !skip(",")) || !readField(message))
                return false;
        _depth--;
        return true;
    }

private:
    char next() {
        while (!_left.empty() && std::isspace(static_cast<unsigned char>(_left.front())))
            _left.remove_prefix(1);
        return _left.empty() ? '\0' : _left.front();
    }
    bool skip(std::string_view word) {
        next();
        if (!_left.starts_with(word))
            return false;
        _left.remove_prefix(word.size());
        return true;
    }
    // A key, a number or a word.
    std::string_view peekWord() {
        next();
        return _left.substr(0, _left.find_first_of(" \t\r\n,:]}>"));
    }

    bool readField(Message& message) {
        std::uint64_t code = MessageKeyCode::of(peekWord());
        return code != 0 && skip(peekWord()) && skip(":") && readValue(message, code);
    }

    // The first value decides the type, also that of a list.
    bool readValue(Message& message, std::uint64_t code) {
        if (skip(EMPTY_INTS))
            return message.put(MessageKey<std::vector<std::int32_t>>(code), {}), true;
        if (skip(EMPTY_LONGS))
            return message.put(MessageKey<std::vector<std::int64_t>>(code), {}), true;
        if (skip(EMPTY_BOOLS))
            return message.put(MessageKey<std::vector<bool>>(code), {}), true;
        if (skip("[]"))
            return message.put(MessageKey<Messages>(code), {}), true;

        bool list = skip("[");
        switch (next()) {
            case '"':
                return !list && putOne<std::string>(message, code);
            case '<':
                return !list && putOne<Bytes>(message, code);
            case '{':
                return put<Message>(message, code, list);
            case 't':
            case 'f':
                return put<bool>(message, code, list);
        }
        std::string_view number = peekWord();
        if (number.find_first_of(REAL_SIGNS) != std::string_view::npos)
            return !list && putOne<float>(message, code);
        return number.ends_with('L') ? put<std::int64_t>(message, code, list) : put<std::int32_t>(message, code, list);
    }
    template <class T>
    bool put(Message& message, std::uint64_t code, bool list) {
        return list ? putOne<std::vector<T>>(message, code) : putOne<T>(message, code);
    }
    template <class T>
    bool putOne(Message& message, std::uint64_t code) {
        T value{};
        if (!read(value))
            return false;
        message.put(MessageKey<T>(code), std::move(value));
        return true;
    }

    bool read(bool& value) {
        value = skip("true");
        return value || skip("false");
    }
    bool read(std::int32_t& value) { return readNumber(value, ""); }
    bool read(std::int64_t& value) { return readNumber(value, "L"); }
    bool read(float& value) { return readNumber(value, ""); }
    template <class T>
    bool readNumber(T& value, std::string_view suffix) {
        std::string_view word = peekWord();
        auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
        return error == std::errc() && word.substr(end - word.data()) == suffix && skip(word);
    }
    bool read(std::string& text) {
        skip("\"");
        for (; !_left.empty() && _left.front() != '"'; _left.remove_prefix(1)) {
            if (_left.front() == '\\' && _left.size() > 1)
                _left.remove_prefix(1);
            text += _left.front();
        }
        return skip("\"");
    }
    bool read(Bytes& bytes) {
        skip("<");
        while (!skip(">")) {
            std::string_view word = peekWord();
            unsigned char byte;
            auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), byte, 16);
            if (error != std::errc() || end != word.data() + word.size() || !skip(word))
                return false;
            bytes.data += char(byte);
        }
        return true;
    }
    template <class T>
    bool read(std::vector<T>& list) {
        do {
            T value{};
            if (!read(value))
                return false;
            list.push_back(std::move(value));
        } while (skip(","));
        return skip("]");
    }

    std::string_view _left;
    int _depth = 0;
};

}  // namespace

std::string toText(const Message& message) {
    std::string text;
    for (const Message::Field& field : message.fields())
        text += (text.empty() ? "" : ", ") + MessageKeyCode::text(field.code) + ": " +
                std::visit([](const auto& value) { return toText(value); }, field.value);
    return "{" + text + "}";
}

std::optional<Message> messageFromText(std::string_view text) {
    std::optional<Message> message(std::in_place);
    Parser parser(text);
    if (!parser.read(*message) || !parser.atEnd())
        message.reset();
    return message;
}
