#include "localworld/Damage.h"

#include <limits>
#include <pugixml.hpp>
#include <random>
#include <sstream>

#include "runtime/storage/Compression.h"

namespace world {

namespace {

class Vandal {
public:
    explicit Vandal(unsigned seed) : _dice(seed) {}

    std::size_t below(std::size_t count) { return _dice() % count; }

    // Damages one field. Records and lists of records are chosen more often, since most values lie in them.
    void damage(Message& message) {
        const std::vector<Message::Field>& fields = message.fields();
        if (fields.empty())
            return;
        const Message::Field* victim = &fields[below(fields.size())];
        for (int tries = 0; tries < 2 && !victim->as<Messages>() && !victim->as<Message>(); ++tries)
            victim = &fields[below(fields.size())];
        const bool drop = below(8) == 0;
        Message copy;
        for (const Message::Field& field : fields)
            if (&field != victim || !drop)
                std::visit([&](const auto& value) { put(copy, field.code, plain(value), &field == victim); },
                           field.value);
        message = copy;
    }

private:
    template <class T>
    static T plain(const Message::Field::Apart<T>& value) {
        return *value;
    }
    template <class T>
    static T plain(const T& number) {
        return number;
    }

    template <class T>
    void put(Message& message, std::uint64_t code, T value, bool hit) {
        if (hit)
            damage(value);
        message.put(MessageKey<T>(code), std::move(value));
    }

    template <class T>
    T oneOf(std::initializer_list<T> choice) {
        return choice.begin()[below(choice.size())];
    }

    template <class Number>
    requires std::is_arithmetic_v<Number>
    void damage(Number& number) {
        using Limits = std::numeric_limits<Number>;
        number = oneOf<Number>({0, -1, Number(below(12)), Number(below(1000)), Limits::max(), Limits::lowest(),
                                Limits::quiet_NaN(), Limits::infinity()});
    }
    void damage(bool& flag) { flag = !flag; }
    void damage(std::string& text) { text = oddText(); }

    template <class T>
    void damage(std::vector<T>& list) {
        if (list.empty())
            return list.resize(1);
        const std::size_t index = below(list.size());
        T entry = list[index];
        switch (below(8)) {
            case 0:
                return list.resize(index);
            case 1:
                return list.push_back(entry);
            default:
                damage(entry);
                list[index] = entry;
        }
    }

    void damage(Bytes& packed) {
        pugi::xml_document table;
        table.load_string(uncompressString(packed.data).c_str());
        for (const pugi::xpath_node& found : table.select_nodes("//@*"))
            if (const std::size_t roll = below(60); roll == 0)
                found.parent().remove_attribute(found.attribute());
            else if (roll < 3)
                found.attribute().set_value(oddText().c_str());
        std::ostringstream text;
        table.save(text);
        packed.data = compressString(text.str());
    }

    std::string oddText() {
        return oneOf<std::string>(
            {"", "0", "-1", "3", "2147483647", "-2147483648", "1e99", "1,,-5", "<b>^#value1#", std::string(300, 'W')});
    }

    std::mt19937 _dice;
};

}  // namespace

Message damaged(const Message& message, unsigned seed) {
    Vandal vandal(seed);
    Message copy = message;
    for (std::size_t times = 1 + vandal.below(3); times > 0; --times)
        vandal.damage(copy);
    return copy;
}

}  // namespace world
