// The walks of the tour, read from tools/tour/FEATURE.txt. A line "walk" begins a new game in a new world, with the
// settings that follow the word. The other lines hold the steps of Script.h, separated by "; ", and "stop:NAME" marks
// what is to be looked at:
//
//   # A comment.
//   walk platform=1
//   MenuInterfaceSettingsTile; stop:settings
//   GameSettingsWindow/languageBtn; stop:languages; home:
//
// A stop first waits for windows to slide in, unless it follows a "wait:". The residents stay at home, unless a walk
// says residents=1.
#pragma once

#include "tools/player/Script.h"

struct Walk {
    struct Step {
        std::string text;
        int line;
    };
    using AtStop = std::function<void(Player& player, const std::string& name)>;

    // The folder of the walks' files.
    static std::filesystem::path folder();
    // The names of the files there, sorted.
    static std::vector<std::string> features();
    // The walks of one file. Their own settings are added to `settings`.
    static std::vector<Walk> read(const std::string& feature, const script::Settings& settings = {});

    // If a step cannot be taken, makes a last stop named "FAILED-" and its line, and throws an error that names the
    // step.
    void run(const AtStop& atStop) const;

    std::string feature;
    script::Settings settings;
    std::vector<Step> steps = {};
};
