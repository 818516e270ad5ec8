/*
 * Turns one layout element into a LayoutPart. readPart() finds a reader for the element's kind in
 * READERS; the reader checks the attributes, looks up styles and art, and returns a function that
 * builds the display object. Faults come up while the element is read, so they can name its place
 * in the file. The returned functions run later, when the parsed document may be gone, so they
 * hold copies of what they need and no LayoutElement. Texts and button captions share makeText();
 * clips and nested layouts share clipPart().
 */
#include "runtime/layout/LayoutParts.h"

#include <fmt/format.h>

#include <array>
#include <map>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Button.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Shape.h"
#include "runtime/layout/FlipBook.h"
#include "runtime/layout/Layout.h"
#include "runtime/layout/LayoutElement.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/layout/Styles.h"
#include "runtime/layout/Timeline.h"
#include "runtime/text/Utf.h"

namespace {

// "window" is short for "ui/window".
std::string pathOf(const std::string& style) {
    return style.find('/') == std::string::npos ? "ui/" + style : style;
}

// Rethrows a fault of the art as a Fault of the element, which readLayoutFile() can turn into a
// line number.
const ArtText& artOf(const LayoutElement& element, const std::string& path) try {
    return PackagedArt::get(path);
} catch (const std::runtime_error& fault) {
    element.fail(fault.what());
}

Ref<Picture> pictureOf(const LayoutElement& element, const std::string& path, const std::string& frame) {
    // frameNamed() gives 0 for an unknown name; real frames count from 1.
    const int number = artOf(element, path).frameNamed(frame);
    if (number == 0)
        element.fail(fmt::format("\"{}\" has no frame \"{}\"", path, frame));
    return Picture::packaged(path, number);
}

Point sizeOf(const LayoutElement& element) {
    return {element.neededNumber("width"), element.neededNumber("height")};
}

// Only art with margins can be given a size.
std::optional<Point> stretched(const LayoutElement& element, const ArtText& art) {
    // With only one of the two given, the other is the art's own size times its scale: art of 20
    // by 10 with scale 2 and width="100" becomes 100 by 20. With neither, no size is returned.
    if (!element.has("width") && !element.has("height"))
        return {};
    if (!art.slice)
        element.fail(fmt::format("\"{}\" has no margins and cannot be stretched", art.source));
    return Point{element.number("width", art.width * art.scale), element.number("height", art.height * art.scale)};
}

LayoutPart readArt(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"style", "frame", "width", "height"});
    const std::string path = pathOf(element.needed("style"));
    const std::string frame = element.has("frame") ? element.text("frame") : "1";
    // The bitmap is made without a picture. Picture and size go into the part instead, from where
    // keyOf() copies them into the timeline's keys, so that a later frame can change them on the
    // same bitmap.
    return {[] { return make<Bitmap>(); }, stretched(element, artOf(element, path)), pictureOf(element, path, frame)};
}

// ---- texts ----

struct TextLook {
    FieldStyle style;
    int lines = 1;
    bool centred = true;
    std::string label, sample;
};

TextLook textLook(const LayoutElement& element, const Styles& styles, const std::string& fallback) {
    const std::string name = element.has("style") ? element.text("style") : fallback;
    const FieldStyle* style = styles.text(name);
    if (!style)
        element.fail(fmt::format("there is no text style \"{}\"", name));
    TextLook look{style->changed(element), int(element.number("lines", 1)), true, element.text("label"),
                  element.text("sample")};
    // Index 0 is "top", 1 is "middle". Without valign, a text of one line is centred and a longer
    // one starts at the top. readInput() does not allow valign, so there the number of lines
    // decides alone.
    look.centred = element.choice("valign", {"top", "middle"}, look.lines > 1 ? 0 : 1) == 1;
    return look;
}

Ref<TextField> makeText(const TextLook& look, TextField::Type type) {
    Ref<TextField> field = make<TextField>(type);
    field->setFormat(look.style.format);
    field->setDesignSize(look.style.format.size);
    field->setOutlined(look.style.outlined);
    field->setMultiline(look.lines > 1);
    field->setDesignLines(look.lines);
    field->setVerticallyCentred(look.centred);
    field->setHtmlText(Layout::textOf(look.label, look.sample));
    return field;
}

LayoutPart readText(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element, {"style", "width", "height", "size", "color", "align", "outlined", "valign", "lines",
                               "label", "sample"});
    const TextLook look = textLook(element, styles, "body");
    return {[look] { return makeText(look, TextField::DYNAMIC); }, sizeOf(element)};
}

LayoutPart readInput(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element,
                     {"style", "width", "height", "size", "color", "align", "lines", "maxChars", "password", "sample"});
    const TextLook look = textLook(element, styles, "input");
    const int maxChars = int(element.number("maxChars", 0));
    const bool password = element.flag("password", false);
    return {[=] {
                Ref<TextField> field = makeText(look, TextField::INPUT);
                field->setMaxChars(maxChars);
                field->setPassword(password);
                return field;
            },
            sizeOf(element)};
}

// ---- buttons ----

constexpr double SIGN = 24;

struct ButtonLook {
    ButtonStyle style;
    std::array<Ref<Picture>, 3> faces;
    std::optional<Point> size;
    Ref<Picture> sign;
    std::optional<TextLook> caption;
};

// Puts a sign at the left of the caption, or in the middle without one, and gives the room that is left.
Rectangle addSign(Sprite& drawing, const ButtonLook& look, Rectangle face) {
    // The sums take the sign to be SIGN wide and high; the bitmap itself is not scaled. In a face
    // of 100 by 40 the margin is (40 - 24) / 2 = 8. Beside a caption the sign stands at x 10 and y
    // 7, and the caption gets the 68 from x 32 on. Without a caption the sign stands at x (100 -
    // 24) / 2 = 38.
    Ref<Bitmap> sign = make<Bitmap>(look.sign);
    const double margin = (face.height - SIGN) / 2;
    sign->setPosition(face.x + (look.caption ? margin + 2 : (face.width - SIGN) / 2), face.y + margin - 1);
    drawing.addChild(sign);
    return {face.x + margin + SIGN, face.y, face.width - margin - SIGN, face.height};
}

void addCaption(Sprite& drawing, const TextLook& look, const Rectangle& face) {
    Ref<TextField> field = makeText(look, TextField::DYNAMIC);
    field->setText(toUpper(field->text()));
    field->setPosition(face.x, face.y);
    field->setWidth(face.width);
    field->setHeight(face.height);
    // Runs once text, width and height have their final values.
    field->shrink();
    drawing.addChild(field);
}

// Draws one state: the art first, then the sign, then the caption. The state is used as an index
// into faces and colours, so UP, OVER and DOWN must stay 0, 1 and 2.
void draw(const Button& button, const ButtonLook& look, Button::State state) {
    Sprite& drawing = button.drawing(state);
    Ref<Bitmap> art = make<Bitmap>(look.faces[state]);
    if (look.size) {
        art->setWidth(look.size->x);
        art->setHeight(look.size->y);
    }
    drawing.addChild(art);
    const ButtonStyle& style = look.style;
    Rectangle face = art->bounds();
    // The face is the area that sign and caption may use, measured after stretching. With art of
    // 100 by 40, inset 4, lip 6 and sink 3 it is 96 by 34 at x 4 and y 0; when pressed it moves to
    // y 3, while the art stays in place.
    face = {face.x + style.inset, face.y, face.width - style.inset, face.height - style.lip};
    if (state == Button::DOWN)
        face.y += style.sink;
    if (look.sign)
        face = addSign(drawing, look, face);
    if (!look.caption)
        return;
    // A copy, because the look is shared by the other states and by later buttons.
    TextLook caption = *look.caption;
    if (!style.colors.empty())
        caption.style.format.color = style.colors[state];
    addCaption(drawing, caption, face);
}

LayoutPart readButton(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element, {"style", "width", "height", "label", "sample", "sign", "state", "chosen"});
    const ButtonStyle* style = styles.button(element.needed("style"));
    if (!style)
        element.fail(fmt::format("there is no button style \"{}\"", element.text("style")));
    const std::string path = pathOf(style->art);
    ButtonLook look{
        .style = *style, .faces = {}, .size = stretched(element, artOf(element, path)), .sign = {}, .caption = {}};
    for (std::size_t state = 0; state < look.faces.size(); ++state)
        look.faces[state] = pictureOf(element, path, style->frames[state]);
    if (element.has("sign"))
        look.sign = pictureOf(element, "sign/" + element.text("sign"), "1");
    // A button with a sign gets a caption only if the element has a label or a sample; one without
    // a sign gets it even when both are missing. The text style needs no null check, because
    // Styles::parse() refuses a button whose text style is not defined above it.
    if (!style->text.empty() && (element.has("label") || element.has("sample") || !look.sign))
        look.caption = TextLook{*styles.text(style->text), 1, true, element.text("label"), element.text("sample")};
    const auto shown = Button::State(element.choice("state", {"up", "over", "down"}, Button::UP));
    return {[look, shown, chosen = element.flag("chosen", false)] {
        Ref<Button> button = make<Button>();
        for (Button::State state : {Button::UP, Button::OVER, Button::DOWN})
            draw(*button, look, state);
        button->setState(shown);
        button->setChosen(chosen);
        return button;
    }};
}

// ---- the rest ----

LayoutPart readShape(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"width", "height", "color"});
    const Point size = sizeOf(element);
    return {[size, color = element.color("color", 0)] {
                Ref<Shape> shape = make<Shape>();
                shape->fillRectangle({0, 0, size.x, size.y}, color);
                return shape;
            },
            size};
}

// Holds a place without showing anything. The rectangle is still drawn, because it gives the
// hidden shape its extent.
LayoutPart readPlace(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"width", "height"});
    const Point size = sizeOf(element);
    return {[size] {
                Ref<Shape> shape = make<Shape>();
                shape->fillRectangle({0, 0, size.x, size.y}, 0, 0);
                shape->setVisible(false);
                return shape;
            },
            size};
}

// How many frames tell what is left, from all to nothing; the bar's owner shortens it.
constexpr int BAR_FRAMES = 100;

LayoutPart readFill(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"style", "color", "width", "height"});
    const std::string path = pathOf(element.needed("style"));
    auto timeline = std::make_shared<Timeline>();
    timeline->source = path;
    timeline->frames = BAR_FRAMES;
    Timeline::Slot slot{"", [] { return make<Bitmap>(); }, {}};
    // The keys stand at frames 1, 51 and 76: green up to frame 50, gold up to 75 and red up to
    // 100. Each colour name is the name of a frame in the art. A color attribute puts one frame
    // into all three keys instead. The size is the same in each key.
    for (auto [frame, color] : {std::pair(1, "green"), {BAR_FRAMES / 2 + 1, "gold"}, {BAR_FRAMES * 3 / 4 + 1, "red"}})
        slot.keys.push_back(
            {frame, true, {.size = sizeOf(element)}, pictureOf(element, path, element.text("color", color))});
    timeline->slots.push_back(std::move(slot));
    return {[timeline] { return make<Clip>(timeline); }};
}

// Makes a timeline with a single slot, a nameless bitmap, and one key for each page of the flip
// book. A page's move is multiplied by the art's scale: 3 at scale 2 gives 6. Only art with steps
// is set to run.
std::shared_ptr<const Timeline> pictureTimeline(const std::string& path, const ArtText& art) {
    const FlipBook book(art);
    auto timeline = std::make_shared<Timeline>();
    timeline->source = path;
    timeline->frames = book.frames;
    timeline->labels = book.labels;
    timeline->runs = !art.steps.empty();
    Timeline::Slot slot{"", [] { return make<Bitmap>(); }, {}};
    for (const FlipBook::Page& page : book.pages) {
        const Timeline::Place place{.x = page.moved.x * art.scale, .y = page.moved.y * art.scale};
        slot.keys.push_back({page.frame, true, place, Picture::packaged(path, page.picture)});
    }
    timeline->slots.push_back(std::move(slot));
    return timeline;
}

// A clip that stands on the frame that the element names, or else behaves as its timeline says.
LayoutPart clipPart(const LayoutElement& element, std::shared_ptr<const Timeline> timeline) {
    const std::string label = element.text("frame");
    // A label goes before a number: frame="5" means the frame labelled "5" if there is one, else
    // the fifth. Text that is neither is a fault from number(). In a timeline of 12 frames, 13
    // fails below. If the result is 0, the clip is not stopped and follows its timeline.
    int frame = timeline->labelled(label);
    if (frame == 0 && element.has("frame"))
        frame = int(element.number("frame", 0));
    if (frame < 0 || frame > timeline->frames)
        element.fail(fmt::format("\"{}\" has no frame \"{}\"", timeline->source, label));
    return {[frame, timeline = std::move(timeline)] {
        Ref<Clip> clip = make<Clip>(timeline);
        if (frame > 0)
            clip->gotoAndStop(frame);
        return clip;
    }};
}

LayoutPart readClip(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"style", "frame"});
    const std::string path = pathOf(element.needed("style"));
    return clipPart(element, pictureTimeline(path, artOf(element, path)));
}

LayoutPart readUse(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"layout", "frame"});
    return clipPart(element, Layout::load(element.needed("layout")));
}

using Reader = LayoutPart (*)(const LayoutElement& element, const Styles& styles);
// Containers are missing here because readAny() keeps them back; the "clip" it passes on is one
// with a style.
const std::map<std::string, Reader> READERS{
    {"art", readArt},     {"text", readText}, {"field", readInput}, {"button", readButton}, {"shape", readShape},
    {"place", readPlace}, {"clip", readClip}, {"fill", readFill},   {"use", readUse},
};

}  // namespace

// The list is taken by value, because the common names are added to it. LayoutReader.cpp reads
// those attributes, so the readers here only have to let them pass.
void expectAttributes(const LayoutElement& element, std::vector<std::string_view> attributes) {
    for (std::string_view common : {"name", "x", "y", "scaleX", "scaleY", "rotation", "alpha", "visible"})
        attributes.push_back(common);
    element.expect(attributes);
}

LayoutPart readPart(const LayoutElement& element, const Styles& styles) {
    auto reader = READERS.find(element.kind());
    if (reader == READERS.end())
        element.fail(fmt::format("<{}> is unknown here", element.kind()));
    return reader->second(element, styles);
}
