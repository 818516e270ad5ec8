// The world that the game is played in must be whole: every text in every language, every row read without a warning.
#include "localworld/Tables.h"

#include <gtest/gtest.h>

#include <pugixml.hpp>
#include <regex>
#include <set>

#include "localworld/Dates.h"
#include "model/ability/AbilityBook.h"
#include "model/achievement/AchievementBook.h"
#include "model/book/Books.h"
#include "model/game/GameModifierTypes.h"
#include "model/item/ItemBook.h"
#include "model/language/ErrorMessage.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/npc/NPCBook.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/storage/Storage.h"
#include "tests/unit/model/xml/Delivery.h"

namespace {

const char* const LANGUAGES[] = {"en", "zh"};

struct WorldTest : testing::Test {
    WorldTest() {
        setLogSink([this](const std::string& line) {
            if (line.starts_with("WARNING"))
                warnings += line + "\n";
        });
    }
    ~WorldTest() override {
        Books::clear();
        Language::init(XMLReader());
        setLogSink(nullptr);
    }

    const Tables tables;
    std::string warnings;
};

// The `label` of a frame is its name; that of any other element is a text key.
void addLayoutKeys(std::vector<std::string>& keys) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(packageFolder() / "layout")) {
        pugi::xml_document layout;
        if (file.is_regular_file())
            layout.load_file(file.path().c_str());
        for (const pugi::xpath_node& label : layout.select_nodes("//*[not(self::frame)]/@label"))
            keys.push_back(label.attribute().value());
    }
}

// Finds each "key"_text, also in code that no test runs.
void addSourceKeys(std::vector<std::string>& keys) {
    static const std::regex key("\"(\\w+)\"_text\\b");
    const std::filesystem::path source = std::filesystem::canonical(packageFolder() / "layout") / "../../src";
    for (const auto& file : std::filesystem::recursive_directory_iterator(source)) {
        const std::string code = file.is_regular_file() ? readFile(file.path()).value_or("") : "";
        keys.insert(keys.end(), std::sregex_token_iterator(code.begin(), code.end(), key, 1), {});
    }
}

// Every key that the program or a layout asks for, those that are made around numbers included.
std::vector<std::string> askedKeys() {
    std::vector<std::string> keys;
    addSourceKeys(keys);
    addLayoutKeys(keys);
    const struct {
        std::string prefix;
        int first, last;
        const char* suffix;
    } families[] = {
        {lang::MODIFIER_PREFIX, 0, GameModifier::TYPE_COUNT - 1, lang::MODIFIER_SUFFIX_NAME},
        {lang::MODIFIER_PREFIX, 0, GameModifier::TYPE_COUNT - 1, lang::MODIFIER_SUFFIX_SHORT_DESC},
        {lang::MODIFIER_PREFIX, 0, GameModifier::TYPE_COUNT - 1, lang::MODIFIER_SUFFIX_LONG_DESC},
        {lang::PLATFORM_PREFIX, 0, 7, lang::PLATFORM_SUFFIX_NAME},
        {lang::TUTORIAL_PREFIX, 1, 59, lang::TUTORIAL_SUFFIX_DESC},
        {lang::CONSUMABLE_TYPE_PREFIX, 1, 10, lang::CONSUMABLE_TYPE_SUFFIX_NAME},
        {lang::DAY_PREFIX, 0, 6, lang::DAY_SUFFIX_NAME},
        {lang::ITEM_TYPE_PREFIX, 0, 14, lang::ITEM_TYPE_SUFFIX_NAME},
        {lang::ITEM_TYPE_PREFIX, 0, 14, lang::ITEM_TYPE_SUFFIX_PLURAL_NAME},
        {lang::EQUIPMENT_TYPE_PREFIX, 0, 8, lang::EQUIPMENT_TYPE_SUFFIX_NAME},
        {lang::EQUIPMENT_TYPE_PREFIX, 0, 8, lang::EQUIPMENT_TYPE_SUFFIX_PLURAL_NAME},
        {lang::RUNE_TYPE_PREFIX, 1, 3, lang::RUNE_TYPE_SUFFIX_NAME},
        {lang::SERVICE_TYPE_PREFIX, 1, 11, lang::SERVICE_TYPE_SUFFIX_NAME},
        {lang::GUILD_ITEM_TYPE_PREFIX, 1, 3, lang::GUILD_ITEM_TYPE_SUFFIX_NAME},
        {lang::EVENT_TYPE_PREFIX, 1, 7, lang::EVENT_TYPE_SUFFIX_NAME},
        {lang::EVENT_TYPE_PREFIX, 1, 7, lang::EVENT_TYPE_SUFFIX_SHORT_NAME},
        {lang::GUILD_RANK_PREFIX, 0, 3, lang::GUILD_RANK_SUFFIX_NAME},
        {lang::ERROR_CODE_PREFIX, 0, 118, lang::ERROR_CODE_SUFFIX_DESC},
    };
    const std::set<std::string> silent = {"tutorial_31_desc", "tutorial_36_desc", "tutorial_38_desc"};
    for (const auto& [prefix, first, last, suffix] : families)
        for (int number = first; number <= last; ++number)
            if (const std::string key = prefix + std::to_string(number) + suffix; !silent.contains(key))
                keys.push_back(key);
    return keys;
}

std::set<std::string> valuesOf(const std::string& text) {
    static const std::regex value("#[a-z]+[0-9]#");
    return {std::sregex_token_iterator(text.begin(), text.end(), value), {}};
}

TEST_F(WorldTest, HasEveryTextThatTheGameAsksFor) {
    for (const char* language : LANGUAGES) {
        Language::initClient(language);
        Language::init(XMLDocument(tables.language(language)).root());
        for (const std::string& key : askedKeys())
            EXPECT_NE(Language::getString(key), key) << language;
    }
    EXPECT_EQ(warnings, "");
}

TEST_F(WorldTest, FillsTheBooks) {
    const auto documents = tables.documents();
    for (const std::string& name : Books::documents())
        EXPECT_TRUE(documents.contains(name)) << name;
    for (const char* language : LANGUAGES) {
        ASSERT_TRUE(XMLBook::fromMessage(delivery(documents, tables.language(language))));
        Books::init();
        // Rows are made when they are asked for.
        EXPECT_GT(ItemBook::getAllItems().size() + NPCBook::rows().size() + AbilityBook::rows().size() +
                      ZoneBook::rows().size() + AchievementBook::rows().size(),
                  100);
        EXPECT_EQ(warnings, "") << language;
        EXPECT_TRUE(VariableBook::tutorialShopItem());
        for (int code = 0; code <= ErrorCode::NOT_ENOUGH_SEASHELLS; ++code) {
            // The chat box itself fills in how long a player is muted, and why.
            const std::string message = code == ErrorCode::CHAT_MUTED ? "" : ErrorCode::getErrorMessage(code);
            EXPECT_EQ(message.find("#value"), message.npos) << message;
        }
    }
}

TEST_F(WorldTest, SaysTheSameInEveryLanguage) {
    const XMLDocument english(tables.language("en")), chinese(tables.language("zh"));
    const auto translations = chinese.root().children("s");
    auto translation = translations.begin();
    for (const XMLReader& text : english.root().children("s")) {
        EXPECT_TRUE(text["t"].exists() && (*translation)["t"].exists()) << text["l"].written;
        EXPECT_EQ(valuesOf(text["t"].text()), valuesOf((*translation)["t"].text())) << text["l"].written;
        ++translation;
    }
}

TEST(TablesTest, CountsDatesFromTheStart) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "tables";
    std::filesystem::create_directory(folder);
    ASSERT_TRUE(writeFileSafely(folder / "A.xml", R"(<a start="@-1d" end="@+90s" mail="a@b"/>)"));
    EXPECT_EQ(
        Tables(folder, 1'700'000'000).documents().at("A.xml"),
        "<a start=\"" + dateText(1'700'000'000 - 86400) + "\" end=\"" + dateText(1'700'000'090) + "\" mail=\"a@b\"/>");
}

}  // namespace
