#include "localworld/rooms/FloorPlan.h"

#include <vector>

#include "localworld/game/Request.h"
#include "server/ErrorCode.h"

namespace world {

namespace {

// Rooms stand at even places; - and | between them are ways.
const std::map<std::string, std::vector<std::string>> DRAWINGS = {
    {"first",
     {"S-c-0",  //
      "    |",  //
      "  G-t"}},
    {"second",
     {"  u-0  ",  //
      "  | |  ",  //
      "S-. t-G",  //
      "      |",  //
      "      x"}},
    // The chest that comes last keeps the run open, so that the guide can point out the auto-pilot.
    {"third",
     {"h-0-.-T",  //
      "  | |  ",  //
      "S-u-l-G",  //
      "      |",  //
      "      x"}},
    {"hollows",
     {"t e-t",  //
      "| |  ",  //
      "e-S-h",  //
      "  |  ",  //
      "l-u-G"}},
    {"vault",
     {"S-c-e-t",  //
      "    |  ",  //
      "T-e-u-h",  //
      "      |",  //
      "  x-c-G"}},
    {"lane",
     {"S-c-e-t",  //
      "  |    ",  //
      "  e-h-G"}},
    {"fork",
     {"t-e-S-u",  //
      "    |  ",  //
      "m-.-e-T",  //
      "    |  ",  //
      "  x-G  "}},
    {"ring",
     {"S-.-e  ",  //
      "| | |  ",  //
      "c-l-.-a",  //
      "  |   |",  //
      "M-e-h-G"}},
    {"halls",
     {"S-e-t  ",  //
      "  |    ",  //
      "h-.-e-T",  //
      "  | | |",  //
      "m-u-l-.",  //
      "      |",  //
      "  a-x-G"}},
    {"maze",
     {"S-c-e-h",  //
      "|   |  ",  //
      "e-t u-.",  //
      "| |   |",  //
      "p-.-e M",  //
      "    | |",  //
      "T-l-G-."}},
    {"spiral",
     {"e-c-.-e-t",  //
      "|       |",  //
      "h G-x-. u",  //
      "| |   | |",  //
      "S .-e-m-."}},
    // Everything that can be used, with no enemy in the way.
    {"market",
     {"T-S-m",  //
      "| | |",  //
      "h-p-a",  //
      "  |  ",  //
      "  G  "}},
};

}  // namespace

FloorPlan FloorPlan::named(const std::string& name) {
    const auto found = DRAWINGS.find(name);
    if (found == DRAWINGS.end())
        throw Refusal{ErrorCode::DUNGEONS_DISABLED};
    const std::vector<std::string>& lines = found->second;
    const auto signAt = [&](std::size_t line, std::size_t letter) {
        return line < lines.size() && letter < lines[line].size() ? lines[line][letter] : ' ';
    };
    FloorPlan plan{int(lines.size() + 1) / 2, int(lines[0].size() + 1) / 2, {}};
    for (int y = 0; y < 2 * plan.rows; y += 2)
        for (int x = 0; x < 2 * plan.columns; x += 2)
            if (signAt(y, x) != ' ')
                plan.cells[{y / 2, x / 2}] = {signAt(y, x), signAt(y - 1, x) == '|', signAt(y + 1, x) == '|',
                                              signAt(y, x - 1) == '-', signAt(y, x + 1) == '-'};
    return plan;
}

std::set<std::string> FloorPlan::names() {
    std::set<std::string> names;
    for (const auto& [name, drawing] : DRAWINGS)
        names.insert(name);
    return names;
}

}  // namespace world
