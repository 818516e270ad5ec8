/*
 * Serves pictures out of one packaged text. The first use of art() loads it and cuts it into named
 * pieces; a piece is parsed when get() first asks for it, and picture() keeps what it makes for
 * each path and frame. Faults in the art reach the caller of get() as exceptions, while picture()
 * puts an empty picture in their place.
 */
#include "runtime/layout/PackagedArt.h"

#include <fmt/format.h>

#include <map>
#include <memory>
#include <set>
#include <stdexcept>
#include <unordered_map>

#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"

namespace {

// All files of the package. A picture is read when it is first asked for.
struct Art {
    // Must stay unchanged after loading, since texts holds views into it.
    std::string packed;
    Palette palette;
    std::unordered_map<std::string, std::string_view> texts;
    std::unordered_map<std::string, std::unique_ptr<const ArtText>> read;
    std::map<std::pair<std::string, int>, Ref<Picture>> pictures;

    // The pictures already logged as missing or broken.
    std::set<std::string> faulty;

    Art();
    const ArtText& get(const std::string& path);
};

Art::Art() : packed(packagedFile(std::string(PackagedArt::FILE)).value_or("")) {
    std::string_view rest = packed;
    std::string name;
    const std::string separator = "\n" + std::string(PackagedArt::MARK);
    while (!rest.empty()) {
        std::size_t end = rest.find(separator);
        // The piece before the first mark has no name and is the palette. In "P\n== ui/a\nX" the
        // first text is "P\n", then the mark is skipped, "ui/a" becomes the name and "X" the next
        // text. The last piece has no mark behind it; adding 1 to npos would wrap to 0 and leave
        // its text empty.
        std::string_view text = rest.substr(0, end == std::string_view::npos ? end : end + 1);
        if (name.empty())
            palette = Palette::parse(text, "the packaged palette");
        else
            texts[name] = text;
        rest.remove_prefix(std::min(text.size() + PackagedArt::MARK.size(), rest.size()));
        name = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(name.size() + 1, rest.size()));
    }
}

const ArtText& Art::get(const std::string& path) {
    // Adds a null entry even for an unknown path. It stays null after a fault, so the next call
    // tries again and throws again.
    std::unique_ptr<const ArtText>& known = read[path];
    if (!known) {
        auto text = texts.find(path);
        if (text == texts.end())
            throw std::runtime_error(path + ": there is no such packaged picture");
        known = std::make_unique<const ArtText>(ArtText::parse(text->second, path));
    }
    return *known;
}

// Never destroyed at the program's end, when the pictures could no longer be released in good order.
Art& art() {
    static Art& loaded = *new Art;
    return loaded;
}

Ref<Picture> pictureOf(const ArtText& text, int frame, const Palette& palette) {
    try {
        if (frame < 1 || frame > text.frameCount())
            throw std::runtime_error(fmt::format("{}: there is no frame {}", text.source, frame));
        return Picture::fromPixels(text.pixels(frame, palette), text.scale, text.pivot, text.slice);
    } catch (const std::runtime_error& error) {
        warn(error.what());
        return Picture::fromPixels({});
    }
}

}  // namespace

const ArtText& PackagedArt::get(const std::string& path) {
    return art().get(path);
}

const ArtText* PackagedArt::find(const std::string& path) try {
    return &get(path);
} catch (const std::runtime_error& error) {
    if (art().faulty.insert(path).second)
        warn(error.what());
    return nullptr;
}

const Palette& PackagedArt::palette() {
    return art().palette;
}

Ref<Picture> PackagedArt::picture(const std::string& path, int frame) {
    Ref<Picture>& picture = art().pictures[{path, frame}];
    // An empty picture is kept like a good one, so a bad path or frame is not tried again here.
    if (!picture) {
        const ArtText* text = find(path);
        picture = text ? pictureOf(*text, frame, palette()) : Picture::fromPixels({});
    }
    return picture;
}
