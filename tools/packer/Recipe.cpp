#include "tools/packer/Recipe.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <stdexcept>

#include "runtime/display/ImageFile.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/storage/Storage.h"
#include "tools/packer/ClipMaker.h"
#include "tools/packer/Cut.h"
#include "tools/packer/PuppetMaker.h"

namespace {

class Packer {
public:
    Packer(const ArtFolder& art, const std::filesystem::path& target) : _art(art), _target(target) {}

    void line(const std::string& command, const std::string& target, const std::vector<std::string>& words) {
        if (command == "creatures" || command == "clips")
            forEach(words, [&](const ArtText& art) { clip(target + "/" + nameOf(art), art, command == "creatures"); });
        else if (command == "pictures")
            forEach(words, [&](const ArtText& art) { pictures(target + "/" + nameOf(art), art, plain); });
        else if (command == "pieces")
            forEach(words, [&](const ArtText& art) { pictures(target + "/" + nameOf(art), art, piece); });
        else if (command == "promotions")
            forEach(words, [&](const ArtText& art) { pictures(target + "/" + nameOf(art), art, promotion); });
        else if (command == "portraits")
            forEach(words, [&](const ArtText& art) {
                write(target + "/" + nameOf(art) + ".png", encodePng(portrait(art, _art.palette())));
            });
        else if (command == "parts")
            parts(target, words);
        else if (command == "figure")
            writeClip(target, PuppetMaker(_art).figure(words));
        else if (command == "mounts")
            for (const std::string& name : words)
                writeClip(target + "/" + name, PuppetMaker(_art).mount(name));
        else
            throw std::runtime_error("\"" + command + "\" is no command of a recipe");
    }

private:
    template <class Pack>
    void forEach(const std::vector<std::string>& patterns, Pack pack) const {
        for (const std::string& path : _art.matching(patterns))
            pack(_art.picture(path));
    }

    static std::string nameOf(const ArtText& art) { return std::filesystem::path(art.source).stem().string(); }

    void clip(const std::string& file, const ArtText& art, bool shadow) const {
        ClipMaker maker(_art.palette());
        maker.add(art, shadow);
        writeClip(file, maker.art());
    }

    using Draw = Pixels (*)(const ArtText& art, int frame, const Palette& palette);
    static Pixels plain(const ArtText& art, int frame, const Palette& palette) { return art.pixels(frame, palette); }

    void pictures(const std::string& file, const ArtText& art, Draw draw) const {
        for (int frame = 1; frame <= art.frameCount(); ++frame)
            write(file + (art.frames.empty() ? "" : "-" + art.frames[std::size_t(frame) - 1]) + ".png",
                  encodePng(draw(art, frame, _art.palette())));
    }

    void parts(const std::string& file, const std::vector<std::string>& words) const {
        ClipMaker maker(_art.palette());
        ClipArt::Clip whole;
        for (const std::string& word : words) {
            const std::size_t equals = word.find('=');
            if (equals == std::string::npos)
                throw std::runtime_error("\"" + word + "\" is no part: NAME=ART expected");
            const ArtText& art = _art.picture(word.substr(equals + 1));
            const int clip = art.light > 0 ? maker.add(art, false) : maker.add(maker.flipBook(art));
            whole.slots.push_back({word.substr(0, equals), clip, {{}}});
        }
        maker.add(std::move(whole));
        writeClip(file, maker.art());
    }

    void writeClip(const std::string& file, const ClipArt& art) const {
        const std::vector<std::uint8_t> bytes = art.pack();
        write(file + ClipFile::SUFFIX, {bytes.begin(), bytes.end()});
    }

    void write(const std::string& file, const std::string& content) const {
        const std::filesystem::path path = _target / file;
        std::filesystem::create_directories(path.parent_path());
        if (readFile(path) != content && !writeFileSafely(path, content))
            throw std::runtime_error("cannot write " + path.string());
    }

    const ArtFolder& _art;
    const std::filesystem::path& _target;
};

}  // namespace

void carryOut(const std::string& recipe, const ArtFolder& art, const std::filesystem::path& target) {
    Packer packer(art, target);
    std::istringstream lines(recipe);
    for (std::string line; std::getline(lines, line);) {
        for (std::string more; line.ends_with('\\') && std::getline(lines, more);)
            line.replace(line.size() - 1, 1, more);
        std::istringstream words(line);
        std::string command, file;
        if (!(words >> command) || command[0] == '#')
            continue;
        words >> file;
        packer.line(command, file, {std::istream_iterator<std::string>(words), {}});
    }
}
