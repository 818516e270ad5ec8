/*
 * Checks `Message` as a set of typed fields, in its binary form and as text. Long examples are
 * written as text and turned into messages by `messageFromText`. Reading a field is lenient and
 * falls back to a default, while `decode` is strict and gives no message at all for bytes that are
 * cut, too long, too deep or too many.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "runtime/net/MessageText.h"

namespace {

constexpr MessageKey<std::int32_t> NUMBER("cha1");
constexpr MessageKey<std::int64_t> LONG("cha5");
constexpr MessageKey<std::string> TEXT("cha2");
constexpr MessageKey<Messages> LIST("ite3");

// Every type, at its limits.
const char* const FULL =
    R"({cha1: -2147483648, cha5: 9223372036854775807L, cha15: true, moun7: -0.5, moun8: 1e-05, cha2: "say \"hi\" \\ 你好", )"
    R"(xml2: <00 ff 9c>, cha17: [0, 2147483647, -1], ench8: [-9223372036854775808L], cha11: [true, false], )"
    R"(ench0: {ench8: long[], cha17: int[], cha11: bool[], ite3: []}, cha1001: [{ite0: 1}, {}]})";

TEST(Message, ComesBackFromItsBinaryFormAndItsText) {
    std::optional<Message> message = messageFromText(FULL);
    ASSERT_TRUE(message);
    std::optional<Message> copy = Message::decode(message->encode());
    ASSERT_TRUE(copy);
    // Compares letter by letter, so `FULL` must be spelled just as `toText` writes it, down to
    // `1e-05` and the `L` of a long.
    EXPECT_EQ(toText(*copy), FULL);
}

TEST(Message, ReadsTheDefaultForWhatIsMissingOrOfAnotherType) {
    Message message;
    message.put(NUMBER, 1).put(NUMBER, 2).put(LONG, 3);
    // The second `put` of a key replaces the first: two fields, not three.
    EXPECT_EQ(message.fields().size(), 2u);
    EXPECT_EQ(message.get(NUMBER), 2);
    // The 3 is not converted, although it would fit; another type reads as the default.
    EXPECT_EQ(message.get(LONG.as<std::int32_t>()), 0);
    EXPECT_EQ(message.get(LONG.as<std::string>()), "");
    EXPECT_EQ(message.get(TEXT, "none"), "none");
    EXPECT_TRUE(message.get(LIST).empty());
    // `has` asks for the name alone, whatever the type.
    EXPECT_TRUE(message.has(LONG.as<bool>()));
}

TEST(Message, ReadsWhatIsNoNumberAsZero) {
    constexpr MessageKey<float> SHARE("moun7");
    for (const float odd : {NAN, INFINITY})
        EXPECT_EQ(Message::decode(Message().put(SHARE, odd).encode())->get(SHARE, 1), 0);
}

TEST(Message, RefusesWhatIsCutOrHasSomethingBehindIt) {
    std::string bytes = messageFromText(FULL)->encode();
    for (std::size_t size = 0; size < bytes.size(); size++)
        EXPECT_FALSE(Message::decode(bytes.substr(0, size))) << size;
    EXPECT_FALSE(Message::decode(bytes + '\0'));
}

TEST(Message, RefusesWhatIsTooDeepOrTooMuch) {
    auto nested = [](int depth) {
        Message message;
        // Wraps depth - 1 times: `nested(3)` is a message in a message in a message.
        for (int i = 1; i < depth; i++)
            message = Message().put(LONG.as<Message>(), message);
        return message.encode();
    };
    EXPECT_TRUE(Message::decode(nested(Message::MAX_DEPTH)));
    EXPECT_FALSE(Message::decode(nested(Message::MAX_DEPTH + 1)));

    Message empties;
    empties.put(LIST, Messages(Message::MAX_VALUES));
    EXPECT_FALSE(Message::decode(empties.encode()));
}

}  // namespace
