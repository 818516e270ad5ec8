/*
 * Builds a Timeline from the elements of a layout. readTimeline() walks the children in file order
 * and hands them to a TimelineReader, which gives each child a slot and adds keys where it is
 * placed or hidden. Sprites and clips without a style hold children of their own, so readAny() and
 * readContainer() lead back to readTimeline(). The order of the slots follows the order of the
 * children.
 */
#include "runtime/layout/LayoutReader.h"

#include <algorithm>

#include "runtime/display/Clip.h"
#include "runtime/layout/Layout.h"
#include "runtime/layout/LayoutCompounds.h"
#include "runtime/layout/LayoutElement.h"
#include "runtime/layout/LayoutParts.h"
#include "runtime/layout/Timeline.h"

namespace {

std::shared_ptr<Timeline> readTimeline(const LayoutElement& root, const Styles& styles);

bool isContainer(const LayoutElement& element) {
    return element.kind() == "sprite" || (element.kind() == "clip" && !element.has("style"));
}

LayoutPart readContainer(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element, {"box", "masked"});
    std::shared_ptr<const Timeline> timeline = readTimeline(element, styles);
    const bool masked = element.flag("masked", false), isClip = element.kind() == "clip";
    return {[=] {
        const Ref<Sprite> container = isClip ? make<Clip>(timeline) : make<Sprite>();
        if (!isClip)
            Layout::fill(*container, timeline);
        if (masked)
            container->setMask(timeline->box);
        return container;
    }};
}

LayoutPart readAny(const LayoutElement& element, const Styles& styles) {
    LayoutPart part = isContainer(element) ? readContainer(element, styles) : readPart(element, styles);
    // Both values are set once, when the object is made, and are not part of a key. They stay in
    // the description that add() compares, so a named child that changes them between frames is a
    // fault, and a nameless one becomes a new child.
    if (double alpha = element.number("alpha", 1); alpha != 1 || !element.flag("visible", true))
        part.make = [make = part.make, alpha, visible = element.flag("visible", true)] {
            Ref<DisplayObject> object = make();
            object->setAlpha(alpha);
            object->setVisible(visible);
            return object;
        };
    return part;
}

Timeline::Key keyOf(const LayoutElement& element, const LayoutPart& part, int frame) {
    const Timeline::Place place{element.number("x", 0),      element.number("y", 0),        element.number("scaleX", 1),
                                element.number("scaleY", 1), element.number("rotation", 0), part.size};
    return {frame, true, place, part.picture};
}

// Finds out which elements of different frames are the same child.
class TimelineReader {
public:
    TimelineReader(Timeline& timeline, const Styles& styles) : _timeline(timeline), _styles(styles) {}

    // An element outside all frames stands in every one of them.
    void addToAll(const LayoutElement& element) {
        // The element gets a new slot after those so far. Moving _firstOfFrames past it keeps
        // addFrame() from hiding it and add() from matching a frame's child with it.
        _firstOfFrames = _next = _looks.size();
        add(element, 1);
        _firstOfFrames = _next;
    }

    void addFrame(const LayoutElement& frame) {
        frame.expect({"label", "frames"});
        // Hides what was shown before, with a key at this frame. add() takes that key back for a
        // child that is still there, so only those that have gone stay hidden.
        for (std::size_t i = _firstOfFrames; i < _looks.size(); ++i)
            if (std::vector<Timeline::Key>& keys = _timeline.slots[i].keys; keys.back().shown)
                keys.push_back({.frame = _frames + 1, .shown = false});
        _next = _firstOfFrames;
        if (frame.has("label"))
            _timeline.labels.push_back({frame.text("label"), _frames + 1});
        for (const LayoutElement& element : frame.children())
            add(element, _frames + 1);
        // A frame with frames="5" that begins at 1 lets the next one begin at 6. Values below 1
        // count as 1.
        _frames += std::max(1, int(frame.number("frames", 1)));
        _timeline.frames = _frames;
    }

private:
    void add(const LayoutElement& element, int frame) {
        const std::string name = element.text("name");
        const LayoutPart part = readAny(element, _styles);
        // A picture is kept in the key, so another frame of the same art does not make another
        // child. For parts without one, such as clips, the frame attribute stays in the
        // description.
        const std::string look = element.describe(
            {"x", "y", "scaleX", "scaleY", "rotation", "width", "height", part.picture ? "frame" : ""});
        std::size_t slot = _firstOfFrames;
        while (slot < _looks.size() && !continues(slot, name, look))
            ++slot;
        if (slot == _looks.size()) {
            // A new child goes right after the one placed last. When a frame with A and B is
            // followed by one with A, C and B, C gets the slot between them; one with B and A
            // fails below, as A's slot comes before B's. _looks must grow at the same index as the
            // slots.
            slot = _next;
            _timeline.slots.insert(_timeline.slots.begin() + std::ptrdiff_t(slot), {name, part.make, {}});
            _looks.insert(_looks.begin() + std::ptrdiff_t(slot), look);
        }
        if (slot < _next)
            element.fail("this frame stacks its children in another order than the ones before");
        if (_looks[slot] != look)
            element.fail("\"" + name + "\" differs from the frames before by more than its place");
        std::vector<Timeline::Key>& keys = _timeline.slots[slot].keys;
        if (!keys.empty() && keys.back().frame == frame)
            keys.pop_back();
        keys.push_back(keyOf(element, part, frame));
        _next = slot + 1;
    }

    // A child with a name is known by it, any other by its look.
    bool continues(std::size_t slot, const std::string& name, const std::string& look) const {
        // A slot whose last key is shown is already taken in this frame, so two like children get
        // two slots. There is a last key to look at, because add() gives a new slot its first key
        // before the next search.
        const Timeline::Slot& known = _timeline.slots[slot];
        return !known.keys.back().shown && known.name == name && (!name.empty() || _looks[slot] == look);
    }

    Timeline& _timeline;
    const Styles& _styles;
    std::vector<std::string> _looks;  // of each slot
    std::size_t _firstOfFrames = 0, _next = 0;
    int _frames = 0;
};

std::shared_ptr<Timeline> readTimeline(const LayoutElement& root, const Styles& styles) {
    auto timeline = std::make_shared<Timeline>();
    if (root.has("box")) {
        const std::vector<double> box = root.numbers("box", 4);
        timeline->box = Rectangle{box[0], box[1], box[2], box[3]};
    }
    TimelineReader reader(*timeline, styles);
    for (const LayoutElement& element : root.children())
        if (element.kind() == "frame")
            reader.addFrame(element);
        else
            reader.addToAll(element);
    return timeline;
}

}  // namespace

std::shared_ptr<Timeline> readLayout(std::string_view xml, const Styles& styles) {
    return readLayoutFile(xml, [&](const LayoutElement& root) {
        if (root.kind() != "layout")
            root.fail("a layout begins with <layout>");
        root.expect({"box"});
        // Goes before readTimeline(), which must see the children as this call leaves them.
        expandCompounds(root);
        return readTimeline(root, styles);
    });
}
