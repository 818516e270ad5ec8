#include "runtime/layout/LayoutParts.h"

#include <fmt/format.h>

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

const ArtText& artOf(const LayoutElement& element, const std::string& path) {
    const ArtText* art = PackagedArt::find(path);
    if (!art)
        element.fail(fmt::format("there is no picture \"{}\"", path));
    return *art;
}

Point sizeOf(const LayoutElement& element) {
    return {element.neededNumber("width"), element.neededNumber("height")};
}

// Only art with margins can be given a size.
std::optional<Point> stretched(const LayoutElement& element, const ArtText& art) {
    if (!element.has("width") && !element.has("height"))
        return {};
    if (!art.slice)
        element.fail(fmt::format("\"{}\" has no margins and cannot be stretched", art.source));
    return Point{element.number("width", art.width * art.scale), element.number("height", art.height * art.scale)};
}

LayoutPart readArt(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"style", "frame", "width", "height"});
    const std::string path = pathOf(element.needed("style"));
    const ArtText& art = artOf(element, path);
    const int frame = element.has("frame") ? art.frameNamed(element.text("frame")) : 1;
    if (frame == 0)
        element.fail(fmt::format("\"{}\" has no frame \"{}\"", path, element.text("frame")));
    return {[] { return make<Bitmap>(); }, stretched(element, art), Picture::packaged(path, frame)};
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
    field->setText(Layout::textOf(look.label, look.sample));
    return field;
}

LayoutPart readText(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element,
                     {"style", "width", "height", "size", "color", "align", "outlined", "valign", "lines", "label",
                      "sample"});
    const TextLook look = textLook(element, styles, "body");
    return {[look] { return makeText(look, TextField::DYNAMIC); }, sizeOf(element)};
}

LayoutPart readInput(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element, {"style", "width", "height", "size", "color", "align", "lines", "maxChars", "password",
                               "sample"});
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

// The face of a button has a lip below it, and sinks onto it when pressed.
constexpr double LIP = 4, SINK = 3, SIGN = 24;

struct ButtonLook {
    std::string art, sign, label, sample;
    std::optional<TextLook> caption;
    std::optional<Point> size;
};

void addCaption(Sprite& drawing, const ButtonLook& look, const Rectangle& face) {
    Ref<TextField> field = makeText(*look.caption, TextField::DYNAMIC);
    field->setText(toUpper(field->text()));
    field->setPosition(face.x, face.y);
    field->setWidth(face.width);
    field->setHeight(face.height);
    // The same room that the game leaves when it labels a button anew.
    while (field->textWidth() + 10 > face.width && field->format().size > 8)
        field->setFontSize(field->format().size - 1);
    drawing.addChild(field);
}

void draw(Sprite& drawing, const ButtonLook& look, Button::State state) {
    const char* const FRAMES[] = {"up", "over", "down"};
    Ref<Bitmap> art = make<Bitmap>(Picture::packaged(look.art, PackagedArt::find(look.art)->frameNamed(FRAMES[state])));
    if (look.size) {
        art->setWidth(look.size->x);
        art->setHeight(look.size->y);
    }
    drawing.addChild(art);
    Rectangle face = art->bounds();
    face.y += state == Button::DOWN ? SINK : 0;
    face.height -= LIP;
    if (!look.sign.empty()) {
        Ref<Bitmap> sign = make<Bitmap>(Picture::packaged(look.sign));
        const double margin = (face.height - SIGN) / 2;
        sign->setPosition(look.caption ? face.x + margin + 2 : face.x + (face.width - SIGN) / 2, face.y + margin - 1);
        drawing.addChild(sign);
        face.x += margin + SIGN;
        face.width -= margin + SIGN;
    }
    if (look.caption)
        addCaption(drawing, look, face);
}

LayoutPart readButton(const LayoutElement& element, const Styles& styles) {
    expectAttributes(element, {"style", "width", "height", "label", "sample", "sign"});
    const ButtonStyle* style = styles.button(element.needed("style"));
    if (!style)
        element.fail(fmt::format("there is no button style \"{}\"", element.text("style")));
    ButtonLook look{pathOf(style->art), {}, {}, {}, {}, {}};
    look.size = stretched(element, artOf(element, look.art));
    if (element.has("sign"))
        artOf(element, look.sign = "sign/" + element.text("sign"));
    if (!style->text.empty() && (element.has("label") || look.sign.empty()))
        look.caption = TextLook{*styles.text(style->text), 1, true, element.text("label"), element.text("sample")};
    return {[look] {
        Ref<Button> button = make<Button>();
        for (Button::State state : {Button::UP, Button::OVER, Button::DOWN})
            draw(button->drawing(state), look, state);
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

LayoutPart readBar(const LayoutElement& element, const Styles&) {
    expectAttributes(element, {"style", "width", "height"});
    const std::string path = pathOf(element.needed("style"));
    const ArtText& art = artOf(element, path);
    auto timeline = std::make_shared<Timeline>();
    timeline->source = path;
    timeline->frames = BAR_FRAMES;
    Timeline::Slot slot{"", [] { return make<Bitmap>(); }, {}};
    for (auto [frame, color] : {std::pair(1, "green"), {BAR_FRAMES / 2 + 1, "gold"}, {BAR_FRAMES * 3 / 4 + 1, "red"}}) {
        if (art.frameNamed(color) == 0)
            element.fail(fmt::format("\"{}\" has no frame \"{}\"", path, color));
        slot.keys.push_back({frame, true, {.size = sizeOf(element)}, Picture::packaged(path, art.frameNamed(color))});
    }
    timeline->slots.push_back(std::move(slot));
    return {[timeline] { return make<Clip>(timeline); }};
}

std::shared_ptr<const Timeline> pictureTimeline(const std::string& path, const ArtText& art) {
    const FlipBook book(art);
    auto timeline = std::make_shared<Timeline>();
    timeline->source = path;
    timeline->frames = book.frames;
    timeline->labels = book.labels;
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
const std::map<std::string, Reader> READERS{
    {"art", readArt},     {"text", readText},   {"input", readInput}, {"button", readButton},
    {"shape", readShape}, {"place", readPlace}, {"clip", readClip},   {"bar", readBar},
    {"use", readUse},
};

}  // namespace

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
