// Draws a layout or a clip file into a PNG: shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]
//
//   language=en,zh   one picture for each; with several, OUTPUT-en.png and OUTPUT-zh.png
//   frame=tall       one of its frames, by its label or its number
//   scale=3          how much larger than drawn
//   size=800x480     of the screen; a larger layout gets as much as it needs
//
// Or the running game, after what a player has done in a new local world: shot game OUTPUT.png [OPTION=VALUE ...] STEP
// ...
//
//   language, size   as above
//   user=wick        somebody new, in place of one who has long been there
//   platform=1       what it runs on, see AppInfo.h
//
//   A step is the path of what is pressed, as tools/player/Player.h explains it, or at:400,240 for a point of the
//   screen, wait:3 for so many seconds, key:w for a key.
//
//   shot game build/town.png size=2400x1080 ServerSelectTile wait:4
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
#include "localworld/game/People.h"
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
                                               {"size", "800x480"}, {"user", "veteran"}, {"platform", "0"}};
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
    std::filesystem::path outputIn(const std::string& language) const {
        std::filesystem::path path = output;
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
        write(order.outputIn(language), application.renderer().readBack());
    }
}

void take(Player& player, const std::string& step) {
    const std::size_t colon = step.find(':'), equals = step.find('=');
    const std::string kind = colon == step.npos ? "" : step.substr(0, colon), value = step.substr(colon + 1);
    if (equals != step.npos) {
        player.type(step.substr(0, equals), step.substr(equals + 1));
    } else if (kind == "wait") {
        // The server needs real time, too.
        player.until([] { return false; }, std::stod(value));
    } else if (kind == "at") {
        const std::vector<std::string> point = split(value, ',');
        player.press(Point{std::stod(point.at(0)), std::stod(point.at(1))});
    } else if (kind == "key") {
        player.key(SDL_GetKeyFromName(value.c_str()));
    } else {
        player.press(step);
    }
}

void drawGame(const Order& order) {
    // The player's own settings are none of our business.
    const std::filesystem::path settings =
        std::filesystem::temp_directory_path() / ("ormsgate-shot-" + std::to_string(getpid()));
    setStorageFolder(settings);
    CredentialStore::replace(makeMemoryCredentialStore());
    const auto [width, height] = order.size();
    for (const std::string& language : order.languages()) {
        LocalWorld localWorld;
        localWorld.start();
        const auto people = make<world::Bustle>(localWorld.game());
        Player player(localWorld, {.parameters = {{"userID", order.options.at("user")},
                                                  {"userName", order.options.at("user")},
                                                  {"platform", order.options.at("platform")}},
                                   .language = language,
                                   .width = width,
                                   .height = height});
        for (const std::string& step : order.steps)
            take(player, step);
        player.draw(order.outputIn(language));
    }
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
