// Draws a layout, a clip file or the running game into a PNG.

#include <charconv>
#include <cstdio>
#include <filesystem>
#include <map>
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
#include "runtime/storage/Storage.h"
#include "tools/player/Script.h"

namespace {

constexpr const char* USAGE = R"(shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]
  language=en,zh   one picture for each; with several, OUTPUT-en.png and OUTPUT-zh.png
  frame=tall       one of its frames, by its label or its number
  scale=3          how much larger than drawn
  size=800x480     of the screen; a larger layout gets as much as it needs
shot game OUTPUT.png [OPTION=VALUE ...] [STEP ...]
  draws the running game, after what a player has done in a new local world.
  tools/player/Script.h lists the options and the steps. One more step, snap:OTHER.png, takes a picture on the way.
For example:
  shot game build/town.png size=2400x1080 wait:4
  shot gallery/Kit build/kit.png language=en,zh    everything that the interface is made of, and the figure's motions
)";

// Takes whole numbers above 0 and nothing around them: "3x" leaves the x unread, "" holds no
// digits, and "0" and "-2" are too small, so all four throw.
int toNumber(const std::string& text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number <= 0)
        throw std::runtime_error("\"" + text + "\" is no number here");
    return number;
}

// The command line, sorted into settings, the two options of a layout, and steps. The constructor
// reads the first two words unchecked, so its caller has to make sure that they are there.
struct Order {
    std::string layout;
    std::filesystem::path output;
    std::map<std::string, std::string> options{{"frame", ""}, {"scale", "1"}};
    script::Settings settings;
    std::vector<std::string> steps;

    explicit Order(const std::vector<std::string>& words) {
        layout = words[0];
        output = words[1];
        for (std::size_t i = 2; i < words.size(); ++i) {
            // The settings get the first try at a word, then `options`. What neither knows is a
            // step for the game and an error for a layout. So in a game a misspelt option is not
            // refused here but kept as a step.
            if (settings.read(words[i]))
                continue;
            // Without "=" the whole word is looked up, so a bare "frame" would be found. The test
            // against npos below keeps it from counting as an option.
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

    std::vector<std::string> languages() const { return script::split(settings["language"], ','); }
    // One file for each language, if there are several.
    std::filesystem::path fileIn(const std::string& language, std::filesystem::path path) const {
        // With language=en,zh, build/kit.png becomes build/kit-en.png. The path is a copy, so the
        // order keeps its own.
        if (languages().size() > 1)
            path.replace_filename(path.stem().string() + "-" + language + path.extension().string());
        return path;
    }
};

// Has to run before the clips of a language are built. The text source captures nothing and asks
// Language at each call, so it follows the language set last.
void speak(const std::string& language) {
    Language::init(XMLDocument(Tables().language(language)).root());
    Layout::setTextSource([](const std::string& key) { return Language::getString(key); });
    Layout::setSamples(true);
    Layout::clear();
}

// A name that ends in the clip file suffix is read from disk, any other goes to Clip as the name
// of a layout. If no timeline can be read, the result is an empty clip and not an error.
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
    // A label wins over a number: only if no frame is labelled "3" does "3" count as the third.
    // This comes before the measuring below, so that the box is that of the frame to be drawn.
    if (const std::string& frame = order.options.at("frame"); !frame.empty() && !clip->gotoAndStop(frame))
        clip->gotoAndStop(toNumber(frame));
    // The clip's own box is unscaled. With x -50, width 100 and scale 3 the box is 300 wide and
    // begins at -150.
    const Rectangle own = clip->box(), box{own.x * scale, own.y * scale, own.width * scale, own.height * scale};
    Stage& stage = application.stage();
    // The window only grows, and because one application serves all languages, it stays grown for
    // the next. The stage is measured again afterwards, so this has to come before the centring.
    application.setWindowSize(std::max(stage.stageWidth(), int(box.width)),
                              std::max(stage.stageHeight(), int(box.height)));
    // Subtracting box.x makes up for an origin that is not at the left edge. On a stage 800 wide,
    // the box above gives (800 - 300) / 2 + 150 = 400, so its left edge stands at 250. Rounding
    // keeps the clip on whole pixels.
    clip->setPosition(std::round((stage.stageWidth() - box.width) / 2 - box.x),
                      std::round((stage.stageHeight() - box.height) / 2 - box.y));
    return clip;
}

void write(const std::filesystem::path& path, const Pixels& pixels) {
    if (!writeFileSafely(path, encodePng(pixels)))
        throw std::runtime_error("cannot write " + path.string());
}

void drawLayout(const Order& order) {
    const auto [width, height] = order.settings.size();
    Application application({.width = width, .height = height, .offscreen = true, .steppedTime = true, .sound = false});
    Stage& stage = application.stage();
    stage.setBackgroundColor(PackagedArt::palette()['3'].value_or(0));
    for (const std::string& language : order.languages()) {
        // The language comes first, since build() loads the clip anew for each one. The clip of
        // the language before is then taken off the stage.
        speak(language);
        stage.removeAllChildren();
        stage.addChild(build(order, application));
        application.renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
        write(order.fileIn(language, order.output), application.renderer().readBack());
    }
}

// Handles snap: here, because it needs the order to name its file, and prints what script::take
// returns for the other steps.
void take(Player& player, const std::string& step, const Order& order, const std::string& language) {
    constexpr std::string_view SNAP = "snap:";
    if (step.starts_with(SNAP)) {
        // Lets windows finish sliding before the picture, as play() does at the end.
        player.step(script::SLIDE_SECONDS);
        player.draw(order.fileIn(language, step.substr(SNAP.size())));
    } else {
        std::fputs(script::take(player, step).c_str(), stdout);
    }
}

// If a step fails, the picture shows how far the player got.
void play(const Order& order, const std::string& language) {
    LocalWorld localWorld;
    localWorld.start();
    Player::Options options = order.settings.playerOptions();
    options.language = language;
    Player player(localWorld, options);
    try {
        // If the first step deals with ServerSelect, the steps choose the world themselves, and
        // enterTown() would already have gone past that point.
        const bool choosesWorld = !order.steps.empty() && order.steps[0].find("ServerSelect") != std::string::npos;
        if (order.settings["start"] == "town" && !choosesWorld)
            player.enterTown();
        for (const std::string& step : order.steps)
            take(player, step, order, language);
    } catch (const std::exception&) {
        // Drawn at once, without time to settle. The error is then passed on, so the tool still
        // ends with 1.
        player.draw(order.fileIn(language, order.output));
        throw;
    }
    // A last "wait:" has already chosen the moment of the picture, and more time would shift it.
    if (order.steps.empty() || !order.steps.back().starts_with("wait:"))
        player.step(script::SLIDE_SECONDS);
    player.draw(order.fileIn(language, order.output));
}

void drawGame(const Order& order) {
    // One device serves all languages and outlives each game played on it.
    const script::ScratchDevice device;
    for (const std::string& language : order.languages())
        play(order, language);
}

}  // namespace

// The try covers the whole body, so a bad command line is reported in the same way as a failed
// step. Without an error main ends with 0.
int main(int count, char** words) try {
    const Order order(script::readWords(count, words, 2, USAGE));
    order.layout == "game" ? drawGame(order) : drawLayout(order);
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
}
