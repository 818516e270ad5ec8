// The world's data tables and texts. They are read from localworld/tables on every request, so edits show at the next
// login.
//
// XBook.xml and the like are sent as they stand, but for dates: "@-2d", "@+90s" and so on (s, m, h, d) count from the
// start of the world's season. The folder "language" holds the texts, by subject, each in all languages side by side.
#pragma once

#include <ctime>
#include <filesystem>
#include <map>
#include <string>

class Tables {
public:
    explicit Tables(std::filesystem::path folder = standardFolder(), std::time_t start = std::time(nullptr));

    // The folder beside the program.
    static std::filesystem::path standardFolder();

    // The moment from which the dates count.
    std::time_t start() const { return _start; }
    void setStart(std::time_t start) { _start = start; }

    // Every document by its name.
    std::map<std::string, std::string> documents() const;
    // The table of texts for a language's code; the first language for one that the world doesn't speak.
    std::string language(const std::string& code) const;
    // Writes out the relative dates of a document.
    std::string withDates(std::string document) const;

private:
    const std::filesystem::path _folder;
    std::time_t _start;
};
