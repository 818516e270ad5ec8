// Draws a layout or a clip file into a PNG: shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]
//
//   language=en,zh   one picture for each; with several, OUTPUT-en.png and OUTPUT-zh.png
//   frame=tall       one of its frames, by its label or its number
//   scale=3          how much larger than drawn
//   size=800x480     of the screen; a larger layout gets as much as it needs
//
//   shot gallery/Kit build/kit.png language=en,zh    everything that the interface is made of, and the figure's motions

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
#include "runtime/storage/Storage.h"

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
    std::map<std::string, std::string> options{{"language", "en"}, {"frame", ""}, {"scale", "1"}, {"size", "800x480"}};

    explicit Order(const std::vector<std::string>& words) {
        if (words.size() < 2)
            throw std::runtime_error("shot LAYOUT|FILE.clp OUTPUT.png [OPTION=VALUE ...]");
        layout = words[0];
        output = words[1];
        for (std::size_t i = 2; i < words.size(); ++i) {
            const std::size_t equals = words[i].find('=');
            auto option = options.find(words[i].substr(0, equals));
            if (equals == std::string::npos || option == options.end())
                throw std::runtime_error("there is no option " + words[i]);
            option->second = words[i].substr(equals + 1);
        }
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

void carryOut(const Order& order) {
    const std::vector<std::string> size = split(order.options.at("size"), 'x');
    if (size.size() != 2)
        throw std::runtime_error("a size is written as 800x480");
    Application application({.width = toNumber(size.at(0)),
                             .height = toNumber(size.at(1)),
                             .offscreen = true,
                             .steppedTime = true,
                             .sound = false});
    Stage& stage = application.stage();
    stage.setBackgroundColor(PackagedArt::palette()['3'].value_or(0));
    const std::vector<std::string> languages = split(order.options.at("language"), ',');
    for (const std::string& language : languages) {
        speak(language);
        stage.removeAllChildren();
        stage.addChild(build(order, application));
        application.renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
        std::filesystem::path path = order.output;
        if (languages.size() > 1)
            path.replace_filename(path.stem().string() + "-" + language + path.extension().string());
        write(path, application.renderer().readBack());
    }
}

}  // namespace

int main(int count, char** words) try {
    carryOut(Order({words + 1, words + count}));
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
}
