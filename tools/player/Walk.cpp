/*
 * Turns a feature's text file into walks and plays them. read() cuts the file into walks, each
 * with its own settings and steps, and keeps the line number of every step. run() gives one walk a
 * new world and player, passes ordinary steps on to script::take and calls the caller back at each
 * stop. The kept line numbers let a failure name its place in the file.
 */
#include "tools/player/Walk.h"

#include <fmt/format.h>

#include <fstream>
#include <stdexcept>

#include "localworld/Tables.h"
#include "model/platform/AppInfo.h"

namespace {

constexpr std::string_view STOP = "stop:", SEPARATOR = "; ";

script::Settings settingsOf(const std::string& line, script::Settings settings) {
    // Read before the words of the line, so a walk's own residents=1 wins, while a residents
    // setting handed in by the caller does not.
    settings.read("residents=0");
    const std::vector<std::string> words = script::split(line, ' ');
    // The first word is "walk" itself.
    for (const std::string& word : std::span(words).subspan(1))
        if (!settings.read(word))
            throw std::runtime_error("there is no setting " + word);
    return settings;
}

// A mouse is taken out of the way, so that no tooltip covers what the press has opened.
void settle(Player& player, bool pointing) {
    // After a "hover:" step the mouse has to stay, or what it points at would no longer be hovered
    // when the stop is looked at.
    if (!pointing && !AppInfo::isMobile())
        player.hover(Point{0, 0});
    player.step(script::SLIDE_SECONDS);
}

}  // namespace

std::filesystem::path Walk::folder() {
    return Tables::standardFolder().parent_path() / "walks";
}

std::vector<std::string> Walk::features() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(folder()))
        if (file.path().extension() == ".txt")
            names.push_back(file.path().stem());
    std::ranges::sort(names);
    return names;
}

std::vector<Walk> Walk::read(const std::string& feature, const script::Settings& settings) {
    std::vector<Walk> walks;
    std::ifstream file(folder() / (feature + ".txt"));
    if (!file)
        throw std::runtime_error("there is no tools/tour/" + feature + ".txt");
    int number = 0;
    // The count goes up before each read, so the first line is 1, and blank lines and comments
    // count too.
    for (std::string line; ++number, std::getline(file, line);) {
        if (line.empty() || line.starts_with('#'))
            continue;
        if (line == "walk" || line.starts_with("walk ")) {
            walks.push_back({feature, settingsOf(line, settings)});
            continue;
        }
        if (walks.empty())
            throw std::runtime_error(feature + ".txt does not begin with \"walk\"");
        // For "a; stop:b" the first end is 1 and the next step begins at 3. There find() gives
        // npos, which min() cuts to the length 9. A "; " at the end of a line adds no empty step.
        for (std::size_t at = 0, end; at < line.size(); at = end + SEPARATOR.size()) {
            end = std::min(line.find(SEPARATOR, at), line.size());
            walks.back().steps.push_back({line.substr(at, end - at), number});
        }
    }
    return walks;
}

void Walk::run(const AtStop& atStop) const {
    LocalWorld world;
    world.start();
    Player player(world, settings.playerOptions());
    Step last{"the way into the town", 0};
    try {
        if (settings["start"] == "town")
            player.enterTown();
        for (const Step& step : steps) {
            // Sets `last` before the step is taken, so that the handler below names the step under
            // way, and yields the text of the one before it.
            const std::string before = std::exchange(last, step).text;
            if (!step.text.starts_with(STOP)) {
                script::take(player, step.text);
                continue;
            }
            if (!before.starts_with("wait:"))
                settle(player, before.starts_with("hover:"));
            atStop(player, step.text.substr(STOP.size()));
        }
    } catch (const std::exception& fault) {
        // Errors thrown by atStop itself during the walk arrive here too.
        atStop(player, fmt::format("FAILED-{}", last.line));
        throw std::runtime_error(fmt::format("{}.txt:{}: {}: {}", feature, last.line, last.text, fault.what()));
    }
}
