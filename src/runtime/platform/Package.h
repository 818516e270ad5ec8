// The files that come with the program: layouts, fonts, texts and pictures.
#pragma once

#include <filesystem>
#include <optional>
#include <string>

// The folder "package" beside the executable; ORMSGATE_PACKAGE names another.
std::filesystem::path packageFolder();
// Reads a file by its path below that folder, such as "layout/dialog/DialogWindow.xml". Empty for paths that lead
// outside.
std::optional<std::string> packagedFile(const std::string& path);
