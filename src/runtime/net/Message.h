// The message type of client and server: typed values under short keys, nested to any depth.
//
//   message.put(CHARACTER_GOLD, 250).putList(ITEM_LIST, items);
//   int gold = message.get(CHARACTER_GOLD);
//
// A key names the type of its value, so nobody can read or write it as another. A value that is missing, or that came
// with another type, reads as the default: 0, false, an empty text, an empty list.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

// Raw data, such as a compressed document.
struct Bytes {
    std::string data;
    bool operator==(const Bytes&) const = default;
};

// The text of a key, one to eight characters, as one number.
struct MessageKeyCode {
    static constexpr std::size_t MAX_LENGTH = 8;

    // 0 when the text cannot be a key.
    static constexpr std::uint64_t of(std::string_view text) {
        std::uint64_t code = 0;
        for (std::size_t i = 0; i < text.size() && text.size() <= MAX_LENGTH; i++)
            code |= std::uint64_t(static_cast<unsigned char>(text[i])) << (8 * i);
        return code;
    }
    static std::string text(std::uint64_t code);
};

template <class T>
class MessageKey {
public:
    consteval MessageKey(const char* text) : _code(MessageKeyCode::of(text)) {
        if (_code == 0)
            throw "a key has one to eight characters";
    }
    // For keys that are not known before the program runs.
    explicit constexpr MessageKey(std::uint64_t code) : _code(code) {}

    constexpr std::uint64_t code() const { return _code; }
    std::string text() const { return MessageKeyCode::text(_code); }

    // A few keys carry another type in some messages.
    template <class Other>
    constexpr MessageKey<Other> as() const {
        return MessageKey<Other>(_code);
    }

private:
    std::uint64_t _code;
};

class Message {
public:
    struct Field;

    // The reader refuses what is larger, deeper or has more values.
    static constexpr std::size_t MAX_SIZE = 16u << 20;
    static constexpr int MAX_DEPTH = 16;
    static constexpr int MAX_VALUES = 1 << 20;

    // These, get() and put() are compiled once, in Message.cpp: they would double the build time of every user.
    Message();
    Message(const Message& other);
    Message(Message&& other) noexcept;
    Message& operator=(const Message& other);
    Message& operator=(Message&& other) noexcept;
    ~Message();

    // Numbers are returned by value, everything else by reference.
    template <class T>
    using Result = std::conditional_t<std::is_arithmetic_v<T>, T, const T&>;

    template <class T>
    Result<T> get(MessageKey<T> key) const;
    template <class T>
    T get(MessageKey<T> key, std::type_identity_t<T> fallback) const;
    // Whether there is a value, of whatever type.
    template <class T>
    bool has(MessageKey<T> key) const {
        return find(key.code()) != nullptr;
    }

    // Writes a value, in place of an earlier one.
    template <class T>
    Message& put(MessageKey<T> key, std::type_identity_t<T> value);
    template <class T>
    Message& putIf(bool given, MessageKey<T> key, std::type_identity_t<T> value) {
        return given ? put(key, std::move(value)) : *this;
    }
    // Writes a list of things that each write themselves with `void toMessage(Message& message) const`.
    template <class List>
    Message& putList(MessageKey<std::vector<Message>> key, const List& list);
    // Writes all values of another message.
    Message& add(const Message& other);

    bool empty() const { return _fields.empty(); }
    const std::vector<Field>& fields() const { return _fields; }

    std::string encode() const;
    // Empty unless the bytes are exactly one valid message.
    static std::optional<Message> decode(std::string_view bytes);

private:
    friend class MessageReader;

    const Field* find(std::uint64_t code) const;
    Field& place(std::uint64_t code);

    std::vector<Field> _fields;
};

using Messages = std::vector<Message>;

struct Message::Field {
    // Large values are stored on the heap, so that fields stay small: most hold a number.
    template <class T>
    class Apart {
    public:
        explicit Apart(T value = {}) : _value(new T(std::move(value))) {}
        Apart(const Apart& other) : Apart(*other) {}
        Apart(Apart&&) noexcept = default;
        Apart& operator=(Apart other) noexcept {
            _value.swap(other._value);
            return *this;
        }
        T& operator*() const { return *_value; }

    private:
        std::unique_ptr<T> _value;
    };
    template <class T>
    struct Stored {
        using Type = std::conditional_t<std::is_arithmetic_v<T>, T, Apart<T>>;
    };
    // The place of a type in this list is its number in the binary form.
    template <class... Types>
    using OneOf = std::variant<typename Stored<Types>::Type...>;
    using Value = OneOf<std::int32_t, std::int64_t, bool, float, std::string, Bytes, std::vector<std::int32_t>,
                        std::vector<std::int64_t>, std::vector<bool>, Message, Messages>;

    // Null if the value has another type.
    template <class T>
    const T* as() const {
        auto stored = std::get_if<typename Stored<T>::Type>(&value);
        if constexpr (std::is_arithmetic_v<T>)
            return stored;
        else
            return stored ? &**stored : nullptr;
    }

    std::uint64_t code;
    Value value;
};

template <class List>
Message& Message::putList(MessageKey<Messages> key, const List& list) {
    Messages messages(list.size());
    auto message = messages.begin();
    for (const auto& item : list) {
        if constexpr (requires { item->toMessage(*message); })
            item->toMessage(*message++);
        else
            item.toMessage(*message++);
    }
    return put(key, std::move(messages));
}
