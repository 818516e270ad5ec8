// Draws a layout or a clip file into a PNG: shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]
//
//   language=en,zh   one picture for each; with several, OUTPUT-en.png and OUTPUT-zh.png
//   frame=tall       one of its frames, by its label or its number
//   scale=3          how much larger than drawn
//   size=800x480     of the screen; a larger layout gets as much as it needs
//
// Or the running game, after what a player has done in a new local world:
// shot game OUTPUT.png [OPTION=VALUE ...] [STEP ...]
//
//   language, size   as above
//   user=wick        a new player in place of the veteran
//   platform=1       what it runs on, see AppInfo.h
//   popups=1         lets tutorial, stories and arrival popups appear
//   residents=0      keeps the residents out of the town
//   start=login      begins at the start screen, not in the town
//
// The steps; tools/player/Player.h explains paths:
//
//   PATH             presses it            PATH=TEXT          types into it         key:Escape       presses a key
//   at:400,240       presses a point       hover:PATH         points at it          wheel:PATH,-2    scrolls it
//   drag:PATH,PATH   drags and drops       wait:3             lets seconds pass     see:PATH         waits for it
//   world:COMMAND    tells the console     relog:             starts the game anew  snap:OTHER.png   takes a picture
//   count:PATH       prints how many       text:PATH          prints its texts      film:PREFIX,20   draws a motion
//
//   shot game build/town.png size=2400x1080 wait:4
//   shot gallery/Kit build/kit.png language=en,zh    everything that the interface is made of, and the figure's motions

#include <SDL_keyboard.h>
#include <unistd.h>

#include <charconv>
#include <cstdio>
#include <filesystem>
#include <map>
#include <sstream>
#include <stdexcept>

#include "localworld/Tables.h"
#include "model/language/Language.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Clip.h"
#include "runtime/display/ImageFile.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/layout/Layout.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/platform/Application.h"
#include "runtime/render/Renderer.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"
#include "tools/player/Player.h"

namespace {

// How long a picture waits for a window to slide in.
constexpr double SLIDE_SECONDS = 0.6;

std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        parts.push_back(part);
    return parts;
}

int toNumber(const std::string& text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number <= 0)
        throw std::runtime_error("\"" + text + "\" is no number here");
    return number;
}

struct Order {
    std::string layout;
    std::filesystem::path output;
    std::map<std::string, std::string> options{{"language", "en"},  {"frame", ""},       {"scale", "1"},
                                               {"size", "800x480"}, {"user", "veteran"}, {"platform", "0"},
                                               {"popups", "0"},     {"residents", "1"},  {"start", "town"}};
    std::vector<std::string> steps;

    explicit Order(const std::vector<std::string>& words) {
        if (words.size() < 2)
            throw std::runtime_error("shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]");
        layout = words[0];
        output = words[1];
        for (std::size_t i = 2; i < words.size(); ++i) {
            const std::size_t equals = words[i].find('=');
            auto option = options.find(words[i].substr(0, equals));
            if (equals != std::string::npos && option != options.end())
                option->second = words[i].substr(equals + 1);
            else if (layout == "game")
                steps.push_back(words[i]);
            else
                throw std::runtime_error("there is no option " + words[i]);
        }
    }

    std::vector<std::string> languages() const { return split(options.at("language"), ','); }
    std::pair<int, int> size() const {
        const std::vector<std::string> sides = split(options.at("size"), 'x');
        if (sides.size() != 2)
            throw std::runtime_error("a size is written as 800x480");
        return {toNumber(sides[0]), toNumber(sides[1])};
    }
    // One file for each language, if there are several.
    std::filesystem::path fileIn(const std::string& language, std::filesystem::path path) const {
        if (languages().size() > 1)
            path.replace_filename(path.stem().string() + "-" + language + path.extension().string());
        return path;
    }
};

void speak(const std::string& language) {
    Language::init(XMLDocument(Tables().language(language)).root());
    Layout::setTextSource([](const std::string& key) { return Language::getString(key); });
    Layout::setSamples(true);
    Layout::clear();
}

Ref<Clip> load(const std::string& name) {
    if (!name.ends_with(ClipFile::SUFFIX))
        return make<Clip>(name);
    const std::string file = readFile(name).value_or("");
    const auto timeline = ClipFile::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}, name);
    return timeline ? make<Clip>(timeline) : make<Clip>();
}

// In the middle of the screen, as windows stand.
Ref<Clip> build(const Order& order, Application& application) {
    Ref<Clip> clip = load(order.layout);
    const int scale = toNumber(order.options.at("scale"));
    clip->setScale(scale);
    if (const std::string& frame = order.options.at("frame"); !frame.empty() && !clip->gotoAndStop(frame))
        clip->gotoAndStop(toNumber(frame));
    const Rectangle own = clip->box(), box{own.x * scale, own.y * scale, own.width * scale, own.height * scale};
    Stage& stage = application.stage();
    application.setWindowSize(std::max(stage.stageWidth(), int(box.width)),
                              std::max(stage.stageHeight(), int(box.height)));
    clip->setPosition(std::round((stage.stageWidth() - box.width) / 2 - box.x),
                      std::round((stage.stageHeight() - box.height) / 2 - box.y));
    return clip;
}

void write(const std::filesystem::path& path, const Pixels& pixels) {
    if (!writeFileSafely(path, encodePng(pixels)))
        throw std::runtime_error("cannot write " + path.string());
}

void drawLayout(const Order& order) {
    const auto [width, height] = order.size();
    Application application({.width = width, .height = height, .offscreen = true, .steppedTime = true, .sound = false});
    Stage& stage = application.stage();
    stage.setBackgroundColor(PackagedArt::palette()['3'].value_or(0));
    for (const std::string& language : order.languages()) {
        speak(language);
        stage.removeAllChildren();
        stage.addChild(build(order, application));
        application.renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
        write(order.fileIn(language, order.output), application.renderer().readBack());
    }
}

std::pair<std::string, std::string> splitPair(const std::string& text) {
    const std::size_t comma = text.rfind(',');
    if (comma == text.npos)
        throw std::runtime_error("\"" + text + "\" needs two values and a comma");
    return {text.substr(0, comma), text.substr(comma + 1)};
}

// Draws every second frame, as PREFIX100.png and so on.
void film(Player& player, const std::string& prefix, int pictures) {
    for (int picture = 0; picture < pictures; picture++) {
        player.step(2 / 30.0);
        player.draw(prefix + std::to_string(100 + picture) + ".png");
    }
}

void take(Player& player, const std::string& step, const Order& order, const std::string& language) {
    const std::size_t colon = step.find(':'), equals = step.find('=');
    const std::string value = step.substr(colon + 1);
    const auto first = [&] { return splitPair(value).first; };
    const auto second = [&] { return splitPair(value).second; };
    const std::map<std::string, std::function<void()>> kinds = {
        {"at:",
         [&] {
             player.press(Point{std::stod(first()), std::stod(second())});
         }},
        {"count:", [&] { std::printf("%s: %d\n", value.c_str(), player.count(value)); }},
        {"drag:", [&] { player.drag(first(), second()); }},
        {"film:", [&] { film(player, first(), std::stoi(second())); }},
        {"hover:", [&] { player.hover(value); }},
        {"key:", [&] { player.key(SDL_GetKeyFromName(value.c_str())); }},
        {"relog:", [&] { player.restart(), player.enterTown(); }},
        {"see:", [&] { player.centreOf(value); }},
        {"snap:", [&] { player.step(SLIDE_SECONDS), player.draw(order.fileIn(language, value)); }},
        {"text:", [&] { std::puts(player.text(value).c_str()); }},
        {"wait:", [&] { player.step(std::stod(value)); }},
        {"wheel:", [&] { player.wheel(first(), std::stoi(second())); }},
        {"world:", [&] { std::fputs(player.command(value).c_str(), stdout); }},
    };
    if (const auto kind = kinds.find(step.substr(0, colon + 1)); kind != kinds.end())
        kind->second();
    else if (equals != step.npos)
        player.type(step.substr(0, equals), step.substr(equals + 1));
    else
        player.press(step);
}

// If a step fails, the picture shows how far the player got.
void play(const Order& order, const std::string& language) {
    const auto [width, height] = order.size();
    const std::string& user = order.options.at("user");
    LocalWorld localWorld;
    localWorld.start();
    Player player(localWorld, {.parameters = {{"userID", user}, {"userName", user}},
                               .language = language,
                               .width = width,
                               .height = height,
                               .platform = std::stoi(order.options.at("platform")),
                               .residents = order.options.at("residents") != "0",
                               .newcomer = user != "veteran",
                               .popups = order.options.at("popups") != "0"});
    try {
        const bool choosesWorld = !order.steps.empty() && order.steps[0].find("ServerSelect") != std::string::npos;
        if (order.options.at("start") == "town" && !choosesWorld)
            player.enterTown();
        for (const std::string& step : order.steps)
            take(player, step, order, language);
    } catch (const std::exception&) {
        player.draw(order.fileIn(language, order.output));
        throw;
    }
    if (order.steps.empty() || !order.steps.back().starts_with("wait:"))
        player.step(SLIDE_SECONDS);
    player.draw(order.fileIn(language, order.output));
}

void drawGame(const Order& order) {
    // The player's own settings are none of our business.
    const std::filesystem::path settings =
        std::filesystem::temp_directory_path() / ("ormsgate-shot-" + std::to_string(getpid()));
    setStorageFolder(settings);
    CredentialStore::replace(makeMemoryCredentialStore());
    for (const std::string& language : order.languages())
        play(order, language);
    std::filesystem::remove_all(settings);
}

}  // namespace

int main(int count, char** words) try {
    const Order order({words + 1, words + count});
    order.layout == "game" ? drawGame(order) : drawLayout(order);
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
}
