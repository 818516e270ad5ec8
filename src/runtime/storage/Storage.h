// Files that stay on the device.
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

// Replaces a file atomically: after a kill at any moment it holds the old content or the new one.
bool writeFileSafely(const std::filesystem::path& path, const std::string& content);
// Replaces a file by what `content` returns. No other program replaces it in between, so `content` may read the file
// and return it changed.
bool changeFileSafely(const std::filesystem::path& path, const std::function<std::string()>& content);
// Returns std::nullopt if the file cannot be read whole.
std::optional<std::string> readFile(const std::filesystem::path& path);

// Where this device keeps the program's own files. Tests choose a folder of their own.
std::filesystem::path storageFolder();
void setStorageFolder(const std::filesystem::path& folder);
