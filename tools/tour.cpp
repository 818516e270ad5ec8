// Draws every window and scene as a player reaches it.
//
// The walks stand in tools/tour/FEATURE.txt; tools/player/Walk.h explains them. Each stop becomes
// FOLDER/FEATURE/STOP.png, and the contact sheets FOLDER/FEATURE-1.png and so on. The tool prints the defects that it
// can find by itself (see tools/player/Inspection.h), the warnings of the log, and after a whole tour the windows that
// no stop has shown. The exit code is 1 if it found anything.

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <regex>
#include <thread>

#include "runtime/display/Bitmap.h"
#include "runtime/display/ImageFile.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/platform/Log.h"
#include "runtime/render/Renderer.h"
#include "runtime/storage/Storage.h"
#include "runtime/text/TextField.h"
#include "tools/player/Inspection.h"
#include "tools/player/Walk.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* USAGE = R"(tour FOLDER [FEATURE ...] [OPTION=VALUE ...]
  language=zh   size=2400x1080   platform=1 for a phone
  jobs=4        how many walks run side by side
  sheet=3x3     the pictures on one contact sheet, across and down
Without a feature it takes all walks. They stand in tools/tour.
)";

// The command line: a folder, then features and options in any order. A word without "=" is a
// feature.
struct Order {
    fs::path folder;
    std::vector<std::string> features;
    bool whole = false;
    script::Settings settings;
    // Where the number of cores is unknown, hardware_concurrency() gives 0, and the check in the
    // constructor then asks for a jobs option.
    int jobs = int(std::thread::hardware_concurrency()), columns = 3, rows = 3;

    explicit Order(const std::vector<std::string>& words) {
        folder = words[0];
        for (const std::string& word : std::span(words).subspan(1))
            if (word.find('=') == word.npos)
                features.push_back(word);
            else if (!settings.read(word) && std::sscanf(word.c_str(), "jobs=%d", &jobs) != 1 &&
                     std::sscanf(word.c_str(), "sheet=%dx%d", &columns, &rows) != 2)
                throw std::runtime_error("there is no option " + word);
        // drawSheets() divides by the columns and by the size of a sheet, and sideBySide() would
        // start nothing with 0 jobs.
        if (std::min({jobs, columns, rows}) < 1)
            throw std::runtime_error("jobs and sheet need numbers above 0");
        // Has to be noted before the list is filled, as afterwards a whole tour looks like one
        // with every feature named. Only a whole tour can tell which windows no stop shows.
        whole = features.empty();
        if (whole)
            features = Walk::features();
    }

    fs::path picture(const std::string& feature, const std::string& stop) const {
        return folder / feature / (stop + ".png");
    }
    // Where the process of a walk leaves what it has seen: lines that begin with STOP, CLASS or DEFECT.
    fs::path diary(std::size_t walk) const { return folder / fmt::format("walk-{}.log", walk); }
};

// What the walks of one feature have seen.
struct Sights {
    // In the order of the walks, which is also the order on the contact sheets.
    std::vector<std::string> stops;
    // Each defect with the first stop that has it.
    std::vector<std::pair<std::string, std::string>> defects;
};

// There is one game to a process, so each job gets a process of its own. Returns the jobs that crashed.
std::vector<std::size_t> sideBySide(std::size_t count, int atOnce, const std::function<void(std::size_t)>& job) {
    std::map<pid_t, std::size_t> running;
    std::vector<std::size_t> crashed;
    // Text still in the buffer would be copied into each child and could be printed twice.
    std::fflush(stdout);
    for (std::size_t next = 0; next < count || !running.empty();) {
        // Fills the free places first and waits only when none is left or no job remains. With 3
        // jobs, 2 at once: start 0 and 1, wait for either, start 2, wait for the other two.
        if (next < count && int(running.size()) < atOnce) {
            const pid_t child = fork();
            if (child < 0)
                throw std::runtime_error("cannot start a process");
            // The child must not go on with this loop, and _Exit() also skips the parent's exit
            // handlers and buffers. What a job changes in memory is lost with it, so results have
            // to go through files. An error thrown by the job climbs to main instead, which ends
            // the child with 2.
            if (child == 0)
                job(next), std::_Exit(0);
            running[child] = next++;
            continue;
        }
        int status = 0;
        // Any child may end first, so its pid finds the job. The status is not 0 both after a
        // signal and after an exit code other than 0.
        const auto ended = running.extract(wait(&status));
        if (ended && status != 0)
            crashed.push_back(ended.mapped());
    }
    return crashed;
}

// Runs in a child process and reports only through pictures and the diary, which readDiary() takes
// in later. STOP is written before the findings of that stop, because the reader assigns them to
// the last STOP it has met.
void takeWalk(const Order& order, const Walk& walk, const fs::path& diaryFile) {
    const script::ScratchDevice device;
    std::ofstream diary(diaryFile);
    // Writes each piece at once, so that the lines before a crash survive it.
    diary << std::unitbuf;
    std::vector<std::string> warnings;
    // The sink refers to a local variable. That holds because the process ends as soon as this job
    // returns.
    setLogSink([&](const std::string& line) {
        if (line.starts_with("WARNING") || line.starts_with("ERROR"))
            warnings.push_back(line);
    });
    const auto note = [&](const char* kind, const auto& lines) {
        for (std::string line : lines) {
            // The diary has one entry to a line, so line breaks within an entry have to go. The
            // loop works on copies.
            std::ranges::replace(line, '\n', '|');
            diary << kind << ' ' << line << '\n';
        }
    };
    try {
        walk.run([&](Player& player, const std::string& stop) {
            player.draw(order.picture(walk.feature, stop));
            diary << "STOP " << stop << '\n';
            const Inspection inspection(player.application().stage());
            note("CLASS", inspection.classes());
            note("DEFECT", inspection.defects());
            // Emptying the list assigns each warning to the first stop after it came up, and to no
            // later one.
            note("DEFECT", std::exchange(warnings, {}));
        });
    } catch (const std::exception& fault) {
        // run() has made its FAILED- stop by now, so the error is listed under that stop. Only its
        // first line is kept.
        warnings.push_back(script::split(fault.what(), '\n').at(0));
    }
    // Also takes the warnings that came after the last stop.
    note("DEFECT", warnings);
}

// Adds one walk to what its feature has seen so far. The walks of a feature share `sights`, so a
// defect that an earlier walk has already met is not listed again.
void readDiary(const fs::path& file, Sights& sights, std::set<std::string>& classes) {
    std::ifstream diary(file);
    // The name for defects noted before the first stop, such as those of a crash while the game
    // starts.
    std::string stop = "start";
    for (std::string kind, text; diary >> kind >> std::ws && std::getline(diary, text);)
        if (kind == "STOP")
            sights.stops.push_back(stop = text);
        else if (kind == "CLASS")
            classes.insert(text);
        else if (std::ranges::count(sights.defects, text, &std::pair<std::string, std::string>::second) == 0)
            sights.defects.emplace_back(stop, text);
    fs::remove(file);
}

// A label with the picture below it. The picture is stretched to `size`, so that has to have the
// proportions of the screen.
Ref<Sprite> makeCell(const fs::path& png, const std::string& label, Point size, double labelHeight) {
    const auto cell = make<Sprite>();
    TextField* text = cell->addChild(make<TextField>());
    text->setFormat({.size = 16, .color = PackagedArt::palette()['n'].value_or(0)});
    text->setText(label);
    const std::string file = readFile(png).value_or("");
    Bitmap* picture = cell->addChild(
        make<Bitmap>(Picture::decode({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}, png)));
    picture->setY(labelHeight);
    picture->setWidth(size.x);
    picture->setHeight(size.y);
    return cell;
}

void drawSheets(const Order& order, const std::string& feature, const std::vector<std::string>& stops) {
    constexpr int WIDTH = 800, LABEL = 24, GAP = 6;
    const auto [screenWidth, screenHeight] = order.settings.size();
    // Multiplies first, since whole numbers would make 1080 / 2400 zero. For 2400x1080 a picture
    // is 800 * 1080 / 2400 = 360 high.
    const int height = WIDTH * screenHeight / screenWidth, perSheet = order.columns * order.rows;
    for (int first = 0; first < int(stops.size()); first += perSheet) {
        const int count = std::min(perSheet, int(stops.size()) - first);
        // The last sheet is only as large as it has to be. With 11 stops on 3x3 sheets the second
        // holds 2: 2 * 806 - 6 = 1606 wide, and (2 - 1) / 3 + 1 = 1 row high.
        Application application({.width = std::min(count, order.columns) * (WIDTH + GAP) - GAP,
                                 .height = ((count - 1) / order.columns + 1) * (height + LABEL),
                                 .offscreen = true,
                                 .steppedTime = true,
                                 .sound = false});
        Stage& stage = application.stage();
        for (int i = 0; i < count; ++i) {
            const std::string& stop = stops[first + i];
            // The remainder gives the column and the quotient the row: in 3 columns, picture 4
            // stands in column 1 of row 1, both counted from 0.
            stage.addChild(makeCell(order.picture(feature, stop), feature + "/" + stop, Point(WIDTH, height), LABEL))
                ->setPosition(i % order.columns * (WIDTH + GAP), i / order.columns * (height + LABEL));
        }
        application.renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
        // Sheets count from 1: with 9 to a sheet, the one that begins at stop 9 is number 2.
        writeFileSafely(order.folder / fmt::format("{}-{}.png", feature, first / perSheet + 1),
                        encodePng(application.renderer().readBack()));
    }
}

// Has to run before the walks, or it would delete their new pictures. The folder is created first
// because directory_iterator throws if there is none.
void removeEarlierPictures(const Order& order, const std::string& feature) {
    fs::create_directories(order.folder / feature);
    for (const auto& file : fs::directory_iterator(order.folder / feature))
        if (file.path().extension() == ".png")
            fs::remove(file);
    // remove() returns false when there is no such file, so this ends at the first number without
    // a sheet.
    for (int sheet = 1; fs::remove(order.folder / fmt::format("{}-{}.png", feature, sheet));)
        ++sheet;
}

// The window classes of the sources, but for bases.
std::set<std::string> windowClasses() {
    // Group 1 is the window, group 2 its first public base. Both have to stand on the line of the
    // class, and a forward declaration has no base to match.
    const std::regex declaration(R"(^class (\w+Window)\b[^;]*: public (\w+))");
    std::set<std::string> windows, bases;
    for (const auto& file : fs::recursive_directory_iterator(fs::canonical(Walk::folder()) / "../../src/ui")) {
        std::ifstream source(file.path());
        std::smatch found;
        // `found` points into `line`, so the names are copied into the sets before the next line
        // is read.
        for (std::string line; file.is_regular_file() && std::getline(source, line);)
            if (line.starts_with("class ") && std::regex_search(line, found, declaration))
                windows.insert(found[1]), bases.insert(found[2]);
    }
    // Done after all files are read, since a base may come later than the class built on it.
    std::erase_if(windows, [&](const std::string& name) { return bases.contains(name); });
    // No button of this edition opens it.
    windows.erase("AdWindow");
    return windows;
}

// Returns the number of findings.
std::size_t tour(const Order& order) {
    // Reads all walks, plays them, collects the diaries, draws the sheets and then reports. A walk
    // is known by its index in this list, which also names its diary, so the list must not change
    // once the walks run.
    std::vector<Walk> walks;
    for (const std::string& feature : order.features) {
        std::ranges::copy(Walk::read(feature, order.settings), std::back_inserter(walks));
        removeEarlierPictures(order, feature);
    }
    std::map<std::string, Sights> sights;
    std::set<std::string> classes;
    const auto walkOne = [&](std::size_t i) { takeWalk(order, walks[i], order.diary(i)); };
    // Appended, so that the crash is listed after what the walk had already written, under its
    // last stop.
    for (const std::size_t crashed : sideBySide(walks.size(), order.jobs, walkOne))
        std::ofstream(order.diary(crashed), std::ios::app) << "DEFECT the game crashed after this stop\n";
    // Starts only when all children have ended, and goes by the order of the walks, not by which
    // ended first.
    for (std::size_t i = 0; i < walks.size(); ++i)
        readDiary(order.diary(i), sights[walks[i].feature], classes);
    // Runs in a child, which sees the sights as they were when it was started.
    const auto drawOne = [&](std::size_t i) { drawSheets(order, order.features[i], sights[order.features[i]].stops); };
    if (!sideBySide(order.features.size(), order.jobs, drawOne).empty())
        throw std::runtime_error("a contact sheet cannot be drawn");

    std::size_t stops = 0, findings = 0;
    for (const auto& [feature, seen] : sights) {
        for (const auto& [stop, defect] : seen.defects)
            fmt::print("{}/{}: {}\n", feature, stop, defect);
        stops += seen.stops.size();
        findings += seen.defects.size();
    }
    std::vector<std::string> unseen;
    // set_difference needs both sides sorted, which a std::set is. Classes seen that are not
    // windows do no harm here.
    if (order.whole)
        std::ranges::set_difference(windowClasses(), classes, std::back_inserter(unseen));
    if (!unseen.empty())
        fmt::print("No stop shows {}\n", fmt::join(unseen, " "));
    fmt::print("{} stops in {}, {} defects\n", stops, order.folder.string(), findings);
    return findings + unseen.size();
}

}  // namespace

int main(int count, char** words) try {
    // The walks take the cores, so the software renderer needs no threads. No step may start a browser.
    setenv("LP_NUM_THREADS", "0", 0);
    // Set before any child is started, so that all inherit it. The 1 replaces an existing PATH,
    // while the 0 above keeps a value that the caller has set.
    setenv("PATH", "/nonexistent", 1);
    // Only whether there are findings is returned, since an exit code keeps 8 bits and 256
    // findings would look like none.
    return tour(Order(script::readWords(count, words, 1, USAGE))) > 0;
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    // Differs from 1, so that a tour that could not be finished is not taken for one with
    // findings.
    return 2;
}
