#include "runtime/platform/Package.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <cstdlib>
#include <fstream>
#include <iterator>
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
    std::ifstream file(packageFolder() / within, std::ios::binary);
    if (!file || std::filesystem::is_directory(packageFolder() / within))
        return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}
