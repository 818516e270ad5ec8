#include "model/admin/TableFile.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "runtime/storage/Storage.h"

namespace {

TEST(TableFile, KeepsOnlyAWellFormedDocumentOfBoundedSize) {
    using namespace std::string_literals;
    const struct {
        std::string content, xml;
    } cases[] = {
        {"<?xml version='1.0'?><!-- c --><?pi x?><a b='&lt;'>\n <c>灯</c></a>", "<a b=\"&lt;\"><c>灯</c></a>"},
        {"\xEF\xBB\xBF<a/>", "<a/>"},
        {"\xFF\xFE<\0a\0>\0\xE9\0<\0/\0a\0>\0"s, "<a>é</a>"},
        {"<?xml version='1.0' encoding='latin1'?><a>é</a>", "<a>é</a>"},
        {"<a><b></a>", ""},
        {"<a/><b/>", ""},
        {"", ""},
        {"<a/>" + std::string(100, ' '), ""},
        // Too large only once it is written out.
        {"<a b='" + std::string(30, '"') + "'/>", ""},
    };
    const auto path = std::filesystem::temp_directory_path() / ("table" + std::to_string(getpid()));
    for (const auto& [content, xml] : cases) {
        ASSERT_TRUE(writeFileSafely(path, content));
        const TableFile file = TableFile::read(path, 100);
        EXPECT_EQ(file.xml, xml) << content;
        EXPECT_EQ(file.error.empty(), !xml.empty()) << content;
    }
    std::filesystem::remove(path);

    for (const std::filesystem::path& unreadable : {path, std::filesystem::path("/dev/zero")}) {
        const TableFile file = TableFile::read(unreadable, 100);
        EXPECT_EQ(file.xml + file.error, "") << unreadable;
    }
}

}  // namespace
