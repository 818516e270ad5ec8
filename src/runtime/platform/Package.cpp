#include "runtime/platform/Package.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <cstdlib>
#include <memory>

#include "runtime/storage/Storage.h"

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
    return readFile(packageFolder() / within);
}
