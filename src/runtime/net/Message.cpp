// The binary form. A message is the number of its fields and then the fields: a byte with type and key length, the key,
// and the value. Whole numbers take as few bytes as they need; texts and lists begin with their length.
#include "runtime/net/Message.h"

#include <bit>
#include <cmath>
#include <cstring>

static_assert(std::endian::native == std::endian::little, "keys and reals are copied as they lie in memory");

namespace {

// The low bits of a field's first byte say the type, the others the length of the key less one.
constexpr int TYPE_BITS = 4;
constexpr int TYPE_MASK = (1 << TYPE_BITS) - 1;
// A 64-bit number at seven bits a byte takes up to ten bytes.
constexpr std::size_t LONGEST_NUMBER = 10;
constexpr std::size_t LONGEST_HEAD = 1 + MessageKeyCode::MAX_LENGTH;

// Numbers near zero get small codes, also those below it.
std::uint64_t fold(std::int64_t value) {
    // Puts the sign into the lowest bit: 0, -1, 1, -2 become 0, 1, 2, 3. The right shift gives all
    // ones for a negative value, which flips the other bits.
    return (std::uint64_t(value) << 1) ^ std::uint64_t(value >> 63);
}

std::int64_t unfold(std::uint64_t value) {
    // Undoes fold(): 3 gives 1 ^ -1, which is -2.
    return std::int64_t(value >> 1) ^ -std::int64_t(value & 1);
}

int keyLength(std::uint64_t code) {
    // Rounds up to whole bytes: a key of four ASCII letters has a code of 31 bits, and (31 + 7) /
    // 8 is 4.
    return (std::bit_width(code) + 7) / 8;
}

// Fills a buffer that is larger than what has been written; _size marks the end of the written
// part, and finish() cuts off the rest.
class Writer {
public:
    std::string finish() {
        _bytes.resize(_size);
        return std::move(_bytes);
    }

    void write(const Message& message) {
        number(message.fields().size());
        for (const Message::Field& field : message.fields()) {
            char* at = room(LONGEST_HEAD);
            // The first byte holds the type's index and the length less one: a text, index 4,
            // under a four-letter key gives 3 << 4 | 4, or 0x34.
            int length = keyLength(field.code);
            *at = char(field.value.index() | std::size_t(length - 1) << TYPE_BITS);
            // Copies all eight bytes of the code whatever the key's length, which is why room was
            // made for the longest head. Only the key's own bytes are counted, and what follows
            // overwrites the others.
            std::memcpy(at + 1, &field.code, sizeof field.code);
            _size += 1 + length;
            std::visit([this](const auto& value) { write(value); }, field.value);
        }
    }

private:
    // Makes sure that many bytes are free and returns where they start. It doesn't move _size,
    // which is up to the caller, and the next call may move the buffer and leave the pointer
    // dangling.
    char* room(std::size_t bytes) {
        if (_bytes.size() - _size < bytes)
            _bytes.resize(2 * _bytes.size() + bytes);
        return _bytes.data() + _size;
    }
    // Writes seven bits a byte, lowest first, with the high bit set on all but the last: 300
    // becomes 0xAC 0x02.
    void number(std::uint64_t value) {
        char* start = room(LONGEST_NUMBER);
        char* at = start;
        for (; value >= 0x80; value >>= 7)
            *at++ = char(value | 0x80);
        *at++ = char(value);
        _size += at - start;
    }
    void raw(const void* data, std::size_t size) {
        std::memcpy(room(size), data, size);
        _size += size;
    }

    template <class T>
    void write(const Message::Field::Apart<T>& value) {
        write(*value);
    }
    void write(std::int64_t value) { number(fold(value)); }
    void write(std::int32_t value) { number(fold(value)); }
    void write(bool value) { raw(&value, 1); }
    void write(float value) { raw(&value, sizeof value); }
    void write(const std::string& text) {
        number(text.size());
        raw(text.data(), text.size());
    }
    void write(const Bytes& bytes) { write(bytes.data); }
    template <class T>
    void write(const std::vector<T>& list) {
        number(list.size());
        for (const T& value : list)
            write(value);
    }

    std::string _bytes = std::string(256, '\0');
    std::size_t _size = 0;
};

}  // namespace

// Every read answers whether the bytes were sound; after the first that were not, nothing is read any more.
class MessageReader {
public:
    // Keeps pointers into the bytes and no copy, so they must outlive the reader.
    explicit MessageReader(std::string_view bytes) : _at(bytes.data()), _end(_at + bytes.size()) {}

    bool atEnd() const { return _at == _end; }

    bool read(Message& message) {
        std::size_t count;
        // Sixteen nested messages pass and a seventeenth is refused. The depth is not lowered on
        // failure, since reading ends there.
        if (++_depth > Message::MAX_DEPTH || !length(count))
            return false;
        // length() has held the count to the bytes that are left, so the reservation stays in
        // proportion to the input.
        message._fields.reserve(count);
        for (std::size_t i = 0; i < count; i++) {
            Message::Field& field = message._fields.emplace_back();
            if (!readField(field))
                return false;
        }
        _depth--;
        return true;
    }

private:
    using Value = Message::Field::Value;
    using ReadValue = bool (*)(MessageReader&, Value&);

    template <std::size_t... Types>
    static bool readValue(MessageReader& reader, std::size_t type, Value& value, std::index_sequence<Types...>) {
        // One reader for each type of the variant, in its order, so the type number is the index.
        // Four bits can say 0 to 15 but there are eleven types, hence the check before the table
        // is used.
        static constexpr ReadValue READERS[] = {
            [](MessageReader& from, Value& to) { return from.read(to.emplace<Types>()); }...};
        return type < sizeof...(Types) && READERS[type](reader, value);
    }

    bool readField(Message::Field& field) {
        if (atEnd())
            return false;
        // Without the cast a byte from 0x80 on could turn negative and give a wrong key length.
        int head = static_cast<unsigned char>(*_at++);
        int keyLength = (head >> TYPE_BITS) + 1;
        // raw() fills only as many low bytes as the key has, so the others must be zero already.
        // The length can come out as up to 16, which would overrun the code's eight bytes, so it
        // is checked before the copy.
        field.code = 0;
        return keyLength <= int(MessageKeyCode::MAX_LENGTH) && raw(&field.code, keyLength) && field.code != 0 &&
               readValue(*this, head & TYPE_MASK, field.value, std::make_index_sequence<std::variant_size_v<Value>>());
    }

    bool raw(void* data, std::size_t size) {
        if (std::size_t(_end - _at) < size)
            return false;
        std::memcpy(data, _at, size);
        _at += size;
        return true;
    }
    bool number(std::uint64_t& value) {
        value = 0;
        // The shifts go from 0 to 63, so a number that has not ended after ten bytes is refused,
        // as is one cut off by the end of the input.
        for (int shift = 0; shift < 64 && _at < _end; shift += 7) {
            std::uint64_t byte = static_cast<unsigned char>(*_at++);
            value |= (byte & 0x7f) << shift;
            if (byte < 0x80)
                return true;
        }
        return false;
    }
    // The length of a list: what follows holds at least a byte for each value, and all lists together have a limit.
    bool length(std::size_t& count) {
        // The count is checked before it is subtracted, so _valuesLeft cannot fall below zero. It
        // is shared by the fields of all nested messages and the elements of all lists.
        if (!number(count) || count > std::size_t(_end - _at) || count > std::size_t(_valuesLeft))
            return false;
        _valuesLeft -= int(count);
        return true;
    }

    template <class T>
    bool read(Message::Field::Apart<T>& value) {
        return read(*value);
    }
    bool read(std::int64_t& value) {
        std::uint64_t folded;
        if (!number(folded))
            return false;
        value = unfold(folded);
        return true;
    }
    bool read(std::int32_t& value) {
        std::int64_t wide;
        // A number that does not survive the narrowing, such as 2147483648, is refused and not cut
        // down.
        if (!read(wide) || wide != std::int32_t(wide))
            return false;
        value = std::int32_t(wide);
        return true;
    }
    bool read(bool& value) {
        char byte;
        // Only 0 and 1 are valid; any other bit makes the message unsound.
        if (!raw(&byte, 1) || (byte & ~1))
            return false;
        value = byte;
        return true;
    }
    // What is no number, or has no end, would spoil all that is worked out from it.
    bool read(float& value) {
        if (!raw(&value, sizeof value))
            return false;
        value = std::isfinite(value) ? value : 0;
        return true;
    }
    bool read(std::string& text) {
        std::uint64_t size;
        // The size of a text is bounded by the bytes left and doesn't count against the limit of
        // values.
        if (!number(size) || size > std::size_t(_end - _at))
            return false;
        text.assign(_at, size);
        _at += size;
        return true;
    }
    bool read(Bytes& bytes) { return read(bytes.data); }
    template <class T>
    bool read(std::vector<T>& list) {
        std::size_t count;
        if (!length(count))
            return false;
        list.resize(count);
        // A list of bool yields proxies and not references, so each value is read into a local and
        // then assigned.
        for (auto&& place : list) {
            T value{};
            if (!read(value))
                return false;
            place = std::move(value);
        }
        return true;
    }

    const char* _at;
    const char* _end;
    int _depth = 0;
    int _valuesLeft = Message::MAX_VALUES;
};

std::string MessageKeyCode::text(std::uint64_t code) {
    std::string text(keyLength(code), '\0');
    // The first character lies in the lowest byte, so on a little-endian machine the code's bytes
    // are the text in order.
    std::memcpy(text.data(), &code, text.size());
    return text;
}

Message::Message() = default;
Message::Message(const Message& other) = default;
Message::Message(Message&& other) noexcept = default;
Message& Message::operator=(const Message& other) = default;
Message& Message::operator=(Message&& other) noexcept = default;
Message::~Message() = default;

template <class T>
Message::Result<T> Message::get(MessageKey<T> key) const {
    // One for each type, living as long as the program, because get() may return a reference to
    // it.
    static const T DEFAULT{};
    const Field* field = find(key.code());
    const T* value = field ? field->as<T>() : nullptr;
    return value ? *value : DEFAULT;
}

template <class T>
T Message::get(MessageKey<T> key, std::type_identity_t<T> fallback) const {
    const Field* field = find(key.code());
    const T* value = field ? field->as<T>() : nullptr;
    return value ? *value : fallback;
}

template <class T>
Message& Message::put(MessageKey<T> key, std::type_identity_t<T> value) {
    // Emplacing by the stored type also replaces an earlier value of another type under the same
    // key.
    place(key.code()).value.template emplace<typename Field::Stored<T>::Type>(std::move(value));
    return *this;
}

// The templates are defined only in this file, so a type that is not listed below compiles for its
// users but fails to link.
#define VALUE_TYPE(T)                                                      \
    template Message::Result<T> Message::get(MessageKey<T>) const;         \
    template T Message::get(MessageKey<T>, std::type_identity_t<T>) const; \
    template Message& Message::put(MessageKey<T>, std::type_identity_t<T>);
VALUE_TYPE(std::int32_t)
VALUE_TYPE(std::int64_t)
VALUE_TYPE(bool)
VALUE_TYPE(float)
VALUE_TYPE(std::string)
VALUE_TYPE(Bytes)
VALUE_TYPE(std::vector<std::int32_t>)
VALUE_TYPE(std::vector<std::int64_t>)
VALUE_TYPE(std::vector<bool>)
VALUE_TYPE(Message)
VALUE_TYPE(Messages)
#undef VALUE_TYPE

std::string Message::encode() const {
    Writer writer;
    writer.write(*this);
    return writer.finish();
}

std::optional<Message> Message::decode(std::string_view bytes) {
    std::optional<Message> message(std::in_place);
    MessageReader reader(bytes);
    // Bytes left over after the message make it invalid too.
    if (!reader.read(*message) || !reader.atEnd())
        message.reset();
    return message;
}

Message& Message::add(const Message& other) {
    for (const Field& field : other._fields)
        place(field.code).value = field.value;
    return *this;
}

const Message::Field* Message::find(std::uint64_t code) const {
    for (const Field& field : _fields)
        if (field.code == code)
            return &field;
    return nullptr;
}

// The reference holds only until another field is added, which may move them all. A new field
// starts as the integer 0 until the caller writes its value.
Message::Field& Message::place(std::uint64_t code) {
    if (const Field* field = find(code))
        return const_cast<Field&>(*field);
    if (_fields.empty())
        _fields.reserve(4);
    return _fields.emplace_back(Field{code, {}});
}
