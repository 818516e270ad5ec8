/*
 * Checks the table of translated texts: how keys are found, values filled in, tables replaced and
 * the language chosen. The table and the log sink are global, so the fixture resets both after
 * each test. Texts built into the client come first, and a table installed later replaces them
 * except for the name of the game. The last test uses the table's id as a place in the list of
 * languages.
 */
#include "model/language/Language.h"

#include <gtest/gtest.h>

#include "model/language/LanguageBook.h"
#include "model/xml/XMLDocument.h"
#include "runtime/platform/Log.h"

namespace {

struct LanguageTest : testing::Test {
    ~LanguageTest() override {
        // An empty table also sets the id back to 0, which the test on the list of languages
        // relies on.
        Language::init(XMLReader());
        setLogSink(nullptr);
    }

    static void install(const char* table) { Language::init(XMLDocument(table).root()); }
};

}  // namespace

TEST_F(LanguageTest, FindsTextsInAnyCaseAndShowsWhatIsMissing) {
    // An empty t falls back to the text inside the element, trimmed. Entries within a group are
    // not read.
    install(R"(<data id="1"><s l="UI_Yes" t="Yes"/><s l="ui_no" t=""> No </s><s l="ui_blank"/>
               <group><s l="ui_deep" t="deep"/></group></data>)");
    EXPECT_EQ(Language::ID(), 1);
    EXPECT_EQ(Language::getString("ui_yes"), "Yes");
    EXPECT_EQ(Language::getString("UI_NO"), "No");
    // A key without a text comes back in the spelling it was asked in, so gaps can be seen on
    // screen.
    for (const char* key : {"UI_Blank", "ui_deep", "Some_Missing_Key"})
        EXPECT_EQ(Language::getString(key), key);
    EXPECT_EQ(Language::getString("#value1# coins", {5}), "5 coins");
}

TEST_F(LanguageTest, FillsValuesOfEveryKind) {
    install(R"(<data><s l="two" t="#value1# and #value2#"/></data>)");
    EXPECT_EQ(Language::ID(), 0);
    // The flag colours each value green, and braces inside a value add yellow within that.
    EXPECT_EQ(Language::getString("two", {"{Ann}", 2.5}, true),
              "<font color='#00FF00'><font color='#FFFF00'>Ann</font></font> and <font color='#00FF00'>2.5</font>");
    EXPECT_EQ(Language::getString("two", {"", true}), "#value1# and true");
    // 1e15 is written out in full and 1e21 with an exponent. A fraction gets as many digits as it
    // takes to read the same double back.
    EXPECT_EQ(Language::getString("#value1# #value2# #value3#", {1e15, 1e21, 0.1 + 0.2}),
              "1000000000000000 1e+21 0.30000000000000004");
}

TEST_F(LanguageTest, ReplacesTheTableWholeAndWarnsOfDoubles) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line; });
    install(R"(<data><s l="ui_ok" t="OK"/><s l="ui_old" t="old"/></data>)");
    install(R"(<data><s l="ui_ok" t="first"/><s l="UI_OK" t="last"/></data>)");
    EXPECT_EQ(Language::getString("ui_ok"), "last");
    EXPECT_EQ(Language::getString("ui_old"), "ui_old");
    // Only a double within one table is reported; ui_ok was also in the table before, and that
    // draws no warning.
    EXPECT_EQ(log, "WARNING: Duplicate Language entry for link 'ui_ok'");
}

TEST_F(LanguageTest, StartsInTheLanguageOfTheDevice) {
    Language::initClient("en");
    EXPECT_EQ(Language::getString("game_name"), "Ormsgate");
    EXPECT_EQ(Language::ID(), 0);
    Language::initClient("fr");
    EXPECT_EQ(Language::getString("game_name"), "蛟门");
    // For a language other than English the built-in texts stay English here, and just the name
    // differs.
    EXPECT_EQ(Language::getString("ui_checking_swf_version_maintenance", {"X"}),
              "X is down for maintenance. Please come back in a little while.");
    EXPECT_EQ(Language::getString("ui_no_items"), "Nothing here.");
    install(R"(<data id="1"><s l="ui_yes" t="Oui"/></data>)");
    EXPECT_EQ(Language::getString("game_name"), "蛟门") << "a server may not name it";
}

TEST_F(LanguageTest, KnowsItsPlaceAmongTheLanguages) {
    const XMLDocument document(R"(<data><languages><language lang="ZH"/><language lang="en"/></languages>
                            <languages><language lang="fr"/></languages></data>)");
    LanguageBook::init(document.root());
    EXPECT_EQ(LanguageBook::size(), 3);
    // The id counts through both groups from 0, so fr has 2 and 3 is past the end. Codes are kept
    // in lower case.
    EXPECT_EQ(LanguageBook::getCurrentLanguageRef()->lang, "zh");
    install(R"(<data id="2"/>)");
    EXPECT_EQ(LanguageBook::getCurrentLanguageRef()->lang, "fr");
    install(R"(<data id="3"/>)");
    EXPECT_FALSE(LanguageBook::getCurrentLanguageRef());
    // The fixture does not reset this book, so the test empties it itself.
    LanguageBook::init(XMLReader());
}
