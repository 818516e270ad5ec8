/*
 * Sends deliveries of packed documents through XMLBook and checks what the documents, the language
 * texts and the books hold afterwards. XMLBook::fromMessage stores the documents and sets the
 * texts; after it, Books::init builds the books from what was stored. Absent or damaged documents
 * show up as warnings in the log, which the fixture collects.
 */
#include "model/xml/XMLBook.h"

#include <gtest/gtest.h>

#include "model/book/Books.h"
#include "model/language/Language.h"
#include "model/language/LanguageBook.h"
#include "runtime/platform/Log.h"
#include "server/UserConstants.h"
#include "tests/unit/model/xml/Delivery.h"

namespace {

// Books, documents, texts and the log sink outlive a single test, so the destructor empties them.
// The sink has to go as well, since it holds a pointer to this fixture.
struct Delivery : testing::Test {
    Delivery() {
        setLogSink([this](const std::string& line) {
            if (line.starts_with("WARNING"))
                warnings += line + "\n";
        });
    }
    ~Delivery() override {
        Books::clear();
        XMLBook::clear();
        Language::init(XMLReader());
        setLogSink(nullptr);
    }

    static Message reply(const std::vector<std::pair<std::string, std::string>>& documents,
                         const std::string& language = "<data><s l='a' t='A'/></data>") {
        return delivery(documents, language);
    }

    std::string warnings;
};

TEST_F(Delivery, ReplacesTheLastOne) {
    // A.xml is sent twice in one delivery, and the later text wins.
    EXPECT_TRUE(XMLBook::fromMessage(reply({{"A.xml", "<one/>"}, {"B.xml", "<two/>"}, {"A.xml", "<three/>"}})));
    EXPECT_EQ(XMLBook::getXML("A.xml").root().name(), "three");
    EXPECT_EQ(Language::getString("a"), "A");

    EXPECT_TRUE(XMLBook::fromMessage(reply({{"A.xml", "<four/>"}}, "<data/>")));
    EXPECT_EQ(XMLBook::getXML("A.xml").root().name(), "four");
    // The empty table has replaced the former one, and a key without a text is returned as it is.
    EXPECT_EQ(Language::getString("a"), "a");
    // This has to stand before the two lookups below, which add warnings of their own.
    EXPECT_EQ(warnings, "");
    EXPECT_FALSE(XMLBook::getXML("B.xml").root());
    EXPECT_FALSE(XMLBook::getXML("a.xml").root());
    EXPECT_EQ(warnings, "WARNING: B.xml does not exist!\nWARNING: a.xml does not exist!\n");
}

TEST_F(Delivery, SaysWhenNothingCanBeBuiltFromIt) {
    EXPECT_FALSE(XMLBook::fromMessage(Message()));
    EXPECT_FALSE(XMLBook::fromMessage(reply({})));
}

TEST_F(Delivery, WithoutReadableTextsShowsTheirKeys) {
    for (const std::string& bytes : {std::string(), std::string("not compressed"), compressString("<data><s l='a'")}) {
        // Each round begins with a good table, so the bare key seen at its end proves that the
        // table was emptied and not just never filled.
        ASSERT_TRUE(XMLBook::fromMessage(reply({{"A.xml", "<a/>"}})));
        ASSERT_EQ(Language::getString("a"), "A");
        EXPECT_TRUE(XMLBook::fromMessage(reply({{"A.xml", "<a/>"}}).put(ServerConstants::XML_LANG, Bytes{bytes})));
        EXPECT_EQ(Language::getString("a"), "a");
    }
}

TEST_F(Delivery, DamagedDocumentsLeaveEmptyBooks) {
    // The languages element is not closed, which makes the document unreadable.
    Message damaged = reply({{"LanguageBook.xml", "<data><languages><language/></data>"}});
    XMLBook::fromMessage(damaged);
    Books::init();
    EXPECT_EQ(LanguageBook::size(), 0);
    EXPECT_NE(warnings.find("WARNING: LanguageBook.xml cannot be read!\n"), warnings.npos);
    EXPECT_NE(warnings.find("WARNING: FilterBook.xml does not exist!\n"), warnings.npos);
}

TEST_F(Delivery, ASecondLoginFillsTheBooksAnew) {
    const std::string two = "<data><languages><language lang='zh'/><language lang='en'/></languages></data>";
    XMLBook::fromMessage(reply({{"LanguageBook.xml", two}}));
    Books::init();
    // The Ref keeps the old entry alive through the refill, so its address cannot be used again
    // and the comparison below is meaningful. Ids count from zero, so 1 is the second language,
    // en.
    Ref<LanguageRef> kept = LanguageBook::lookup(1);
    XMLBook::fromMessage(reply({{"LanguageBook.xml", two}}));
    Books::init();
    Turn::end();
    EXPECT_EQ(LanguageBook::size(), 2);
    EXPECT_NE(LanguageBook::lookup(1), kept);
    EXPECT_EQ(kept->lang, "en");
}

}  // namespace
