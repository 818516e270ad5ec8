// Finds fonts that are installed on this device, for scripts and signs that the game's own fonts lack.
#pragma once

#include <filesystem>
#include <optional>

struct SystemFont {
    std::filesystem::path file;
    int face;
    bool operator==(const SystemFont&) const = default;
};

// The plainest one that has the character.
std::optional<SystemFont> findSystemFont(char32_t character);
