/*
 * Loads layouts by name, caches them and fills containers from them. A name leads first to a
 * layout file, whose includes are put in as text before it is parsed, and otherwise to a packaged
 * clip. A fault is logged and an empty timeline is cached in its place, so load() does not return
 * null for it. The styles, the cache and the settings lie in one static record that all functions
 * here share.
 */
#include "runtime/layout/Layout.h"

#include <map>
#include <stdexcept>

#include "runtime/display/Sprite.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/layout/LayoutReader.h"
#include "runtime/layout/Styles.h"
#include "runtime/layout/Timeline.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"

namespace {

const std::string FOLDER = "layout/", CLIP_FOLDER = "clip/", STYLES = "styles.xml";

struct Layouts {
    std::optional<Styles> styles;
    // Null while that layout is being read.
    std::map<std::string, std::shared_ptr<const Timeline>> read;
    std::function<std::string(const std::string& key)> textSource;
    bool phone = false, samples = false;
};

Layouts& layouts() {
    static Layouts all;
    return all;
}

const Styles& styles() {
    std::optional<Styles>& known = layouts().styles;
    if (!known)
        try {
            // Puts empty styles in place first. If parsing throws, these remain, so callers still
            // get something to use and the fault is logged once and not for every layout.
            known.emplace();
            known = Styles::parse(packagedFile(FOLDER + STYLES).value_or(""), layouts().phone);
        } catch (const std::runtime_error& fault) {
            warn("the styles of the layouts cannot be used: " + STYLES + ", " + fault.what());
        }
    return *known;
}

// Replaces each <include> by the elements of the layout that it names, all on one line, so that faults keep their
// lines.
std::string withIncludes(std::string xml) {
    constexpr std::string_view OPEN = "<include layout=\"", CLOSE = "\"/>", BEGIN = "<layout>", END = "</layout>";
    for (std::size_t at = xml.find(OPEN); at != xml.npos; at = xml.find(OPEN, at)) {
        const std::size_t close = xml.find(CLOSE, at);
        const std::string name = xml.substr(at + OPEN.size(), close - at - OPEN.size());
        const std::string file = packagedFile(FOLDER + name + ".xml").value_or("");
        const std::size_t begin = file.find(BEGIN), end = file.rfind(END);
        if (close == xml.npos || begin == file.npos || end == file.npos)
            throw std::runtime_error("the layout " + name + " cannot be included");
        std::string elements = file.substr(begin + BEGIN.size(), end - begin - BEGIN.size());
        std::ranges::replace(elements, '\n', ' ');
        xml.replace(at, close + CLOSE.size() - at, elements);
        // The search goes on behind the inserted text. An include inside it is left as it stands,
        // so a layout that includes itself cannot keep this loop running.
        at += elements.size();
    }
    return xml;
}

std::shared_ptr<const Timeline> read(const std::string& name) try {
    const std::optional<std::string> xml = packagedFile(FOLDER + name + ".xml");
    if (xml) {
        std::shared_ptr<Timeline> timeline = readLayout(withIncludes(*xml), styles());
        timeline->source = name;
        return timeline;
    }
    const std::optional<std::string> clip = packagedFile(CLIP_FOLDER + name + ClipFile::SUFFIX);
    if (!clip)
        throw std::runtime_error("there is no such file");
    return ClipFile::read({reinterpret_cast<const std::uint8_t*>(clip->data()), clip->size()}, name);
} catch (const std::runtime_error& fault) {
    warn("the layout " + name + " cannot be shown: " + fault.what());
    return nullptr;
}

}  // namespace

std::shared_ptr<const Timeline> Layout::load(const std::string& name) {
    // Enters a null pointer before the reading starts. A nested call for the same name finds it
    // and knows that the layout uses itself. Entries of a map stay where they are, so the iterator
    // remains good if reading adds other layouts.
    auto [place, isNew] = layouts().read.try_emplace(name);
    if (isNew) {
        std::shared_ptr<const Timeline> timeline = read(name);
        // An empty timeline stands for a failed one; left null, it would look like a layout still
        // being read.
        place->second = timeline ? timeline : std::make_shared<const Timeline>();
    } else if (!place->second) {
        warn("the layout " + name + " uses itself");
        return std::make_shared<const Timeline>();
    }
    return place->second;
}

void Layout::fill(Sprite& container, const std::shared_ptr<const Timeline>& timeline) {
    container.setBox(timeline->box);
    for (const Timeline::Slot& slot : timeline->slots) {
        const Ref<DisplayObject> child = slot.build();
        // A named child becomes a part even if it has no key for frame 1, so code can find it
        // before it is on display.
        if (!slot.name.empty())
            container.addPart(child);
        if (const Timeline::Key* key = slot.at(1)) {
            key->apply(*child);
            container.addChild(child);
        }
    }
}

void Layout::setTextSource(std::function<std::string(const std::string& key)> source) {
    layouts().textSource = std::move(source);
}

void Layout::setPhone(bool phone) {
    // The cached styles and layouts were made for the other setting, so a real change drops them;
    // setting the same value again keeps them.
    if (std::exchange(layouts().phone, phone) != phone)
        clear();
}

void Layout::setSamples(bool shown) {
    layouts().samples = shown;
}

std::string Layout::textOf(const std::string& label, const std::string& sample) {
    if (label.empty())
        return layouts().samples ? sample : "";
    return layouts().textSource ? layouts().textSource(label) : label;
}

void Layout::clear() {
    // Only the cache lets go: timelines that others still hold stay alive.
    layouts().styles.reset();
    layouts().read.clear();
}
