/*
 * Reads named text and button styles from XML and hands them out by name. parse() goes from top to
 * bottom, so a button can refer only to a text style above it. changed() serves twice: here it
 * builds a style from the defaults, and for a text in a layout it lays the element's own
 * attributes over a named style.
 */
#include "runtime/layout/Styles.h"

#include "runtime/layout/LayoutElement.h"

namespace {

ButtonStyle readButton(const LayoutElement& element) {
    element.expect({"name", "art", "frames", "text", "colors", "lip", "sink", "inset"});
    ButtonStyle style{element.needed("art"), {"up", "over", "down"}, element.text("text"), {}};
    if (element.has("frames"))
        style.frames = element.words("frames");
    for (const std::string& key : element.words("colors"))
        style.colors.push_back(element.colorOf(key));
    // The drawing of buttons indexes frames and colours by state without a check, so there must be
    // three frames, and either three colours or none.
    if (style.frames.size() != 3 || (!style.colors.empty() && style.colors.size() != 3))
        element.fail("a button has three states");
    style.lip = element.number("lip", 0);
    style.sink = element.number("sink", 0);
    style.inset = element.number("inset", 0);
    return style;
}

}  // namespace

Styles Styles::parse(std::string_view xml, bool phone) {
    return readLayoutFile(xml, [phone](const LayoutElement& root) {
        Styles styles;
        for (const LayoutElement& element : root.children())
            if (element.kind() == "text") {
                element.expect({"name", "size", "phone", "color", "align", "outlined"});
                FieldStyle& style = styles._texts[element.needed("name")] = FieldStyle().changed(element);
                // With size="14" and phone="18" the size is 18 on a phone and 14 elsewhere;
                // without the phone attribute it is 14 on both.
                if (phone)
                    style.format.size = element.number("phone", style.format.size);
            } else if (element.kind() == "button") {
                ButtonStyle style = readButton(element);
                if (!style.text.empty() && !styles.text(style.text))
                    element.fail("there is no text style \"" + style.text + "\" above");
                styles._buttons[element.needed("name")] = std::move(style);
            } else {
                element.fail("a style is a <text> or a <button>");
            }
        return styles;
    });
}

FieldStyle FieldStyle::changed(const LayoutElement& element) const {
    FieldStyle style = *this;
    style.format.size = element.number("size", format.size);
    style.format.color = element.color("color", format.color);
    // The index of the word is cast to Align, so the words must stand in the order of its values.
    style.format.align = TextFormat::Align(element.choice("align", {"left", "center", "right"}, format.align));
    style.outlined = element.flag("outlined", outlined);
    return style;
}

const FieldStyle* Styles::text(const std::string& name) const {
    auto found = _texts.find(name);
    // The pointer leads into the map, so it holds only as long as these Styles do.
    return found == _texts.end() ? nullptr : &found->second;
}

const ButtonStyle* Styles::button(const std::string& name) const {
    auto found = _buttons.find(name);
    return found == _buttons.end() ? nullptr : &found->second;
}
