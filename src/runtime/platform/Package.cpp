#include "runtime/platform/Package.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <cstdlib>
#include <fstream>
#include <memory>

std::filesystem::path packageFolder() {
    if (const char* named = std::getenv("ORMSGATE_PACKAGE"))
        return named;
    const std::unique_ptr<char, void (*)(void*)> beside(SDL_GetBasePath(), SDL_free);
    return std::filesystem::path(beside ? beside.get() : "") / "package";
}

std::optional<std::string> packagedFile(const std::string& path) {
    const std::filesystem::path within = std::filesystem::path(path).lexically_normal();
    if (within.is_absolute() || within.empty() || *within.begin() == "..")
        return std::nullopt;
    const std::filesystem::path whole = packageFolder() / within;
    std::error_code missing;
    const std::uintmax_t size = std::filesystem::file_size(whole, missing);
    if (missing)
        return std::nullopt;
    std::string text(size, 0);
    std::ifstream file(whole, std::ios::binary);
    if (!file.read(text.data(), std::streamsize(size)))
        return std::nullopt;
    return text;
}
