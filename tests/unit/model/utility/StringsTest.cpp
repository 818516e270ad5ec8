/*
 * Checks the string helpers on literal inputs, from cleaning names and lists to packing bytes and
 * getting them back.
 */
#include "model/utility/Strings.h"

#include <gtest/gtest.h>

#include "runtime/storage/Compression.h"
#include "runtime/text/Hex.h"

using namespace Util;

TEST(Strings, Cleaning) {
    EXPECT_EQ(getStrippedNameString("Ann Lee!"), "AnnLee");
    // Accented letters, digits and the underscore stay; the multiplication sign and the Chinese
    // character go.
    EXPECT_EQ(getStrippedNameString("Zoë_1×龙"), "Zoë_1");
    EXPECT_EQ(removeExtraWhiteSpace("\t  a   b \tc  "), "a b \tc");
    EXPECT_EQ(removeSpaces(" a b "), "ab");
    EXPECT_EQ(languageOf("zh_CN"), "zh");
    EXPECT_EQ(languageOf("en-US"), "en");
    // A separator in first place does not cut, or the result would be empty.
    EXPECT_EQ(languageOf("_x-y"), "_x");
    EXPECT_EQ(languageOf("fr"), "fr");
    EXPECT_EQ(joinByCommas({"a", "b"}), "a, b");
}

TEST(Strings, EmailAddresses) {
    for (const char* address : {"a.b+c%d@mail.example.org", "A_1@x-y.co", "a@b.info"})
        EXPECT_TRUE(emailIsValid(address)) << address;
    for (const char* address : {"", "a", "@b.org", "a@org", "a@b.o", "a@b.museum", "a@b..org", "a@.org", "a@b.org.",
                                "zoë@b.org", "a@b@c.org", "a b@c.org", "a@b.o1"})
        EXPECT_FALSE(emailIsValid(address)) << address;
}

TEST(Strings, Bytes) {
    // The length is given because the first byte is zero, which would end a plain C string.
    const std::string bytes("\0\x0f\xff", 3);
    EXPECT_EQ(bytesToHex(bytes), "000fff");
    EXPECT_EQ(bytesToHex(bytes, true), "00:0f:ff");

    const std::string text = "<data>龙" + std::string(100000, 'x');
    const std::string packed = compressString(text);
    EXPECT_LT(packed.size(), 1000u);
    EXPECT_EQ(uncompressString(packed), text);
    EXPECT_EQ(uncompressString(compressString("")), "");
    EXPECT_EQ(uncompressString(packed.substr(0, packed.size() / 2)), "");
    EXPECT_EQ(uncompressString("no zlib data"), "");
    // The text has 9 + 100000 bytes, six for the tag and three for the Chinese character, so it
    // exceeds the limit and nothing is returned.
    EXPECT_EQ(uncompressString(packed, 100000), "");
}
