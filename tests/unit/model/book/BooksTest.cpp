/*
 * Packs the local world's own tables into a message as compressed documents, reads them through
 * XMLBook and fills all books from them. A warning in the log fails the test, so a row that a book
 * complains about shows up here.
 */
#include "model/book/Books.h"

#include "../BookTest.h"
#include "localworld/Tables.h"
#include "model/item/ItemBook.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLBook.h"
#include "runtime/storage/Compression.h"

namespace {

using BooksTest = BookTest;

TEST_F(BooksTest, TheLocalWorldsTablesAreComplete) {
    const Tables tables;
    Messages documents;
    for (const auto& [name, text] : tables.documents())
        documents.emplace_back()
            .put(ServerConstants::XML_NAME, name)
            .put(ServerConstants::XML_DATA, Bytes{compressString(text)});
    Message reply;
    reply.put(ServerConstants::XMLS, documents)
        .put(ServerConstants::XML_LANG, Bytes{compressString(tables.language("en"))});
    // Books::init() reads what this call has stored, so the test stops here if it fails.
    ASSERT_TRUE(XMLBook::fromMessage(reply));
    Books::init();
    EXPECT_EQ(log.find("WARNING"), log.npos) << log;
    EXPECT_GT(ItemBook::getAllItems().size(), 50);
    EXPECT_TRUE(VariableBook::tutorialShopItem());
}

}  // namespace
