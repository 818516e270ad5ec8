#include "runtime/layout/Styles.h"

#include "runtime/layout/LayoutElement.h"

Styles Styles::parse(std::string_view xml) {
    return readLayoutFile(xml, [](const LayoutElement& root) {
        Styles styles;
        for (const LayoutElement& element : root.children())
            if (element.kind() == "text") {
                element.expect({"name", "size", "color", "align", "outlined"});
                styles._texts[element.needed("name")] = FieldStyle().changed(element);
            } else if (element.kind() == "button") {
                element.expect({"name", "art", "text"});
                styles._buttons[element.needed("name")] = {element.needed("art"), element.text("text")};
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
    style.format.align = TextFormat::Align(element.choice("align", {"left", "center", "right"}, format.align));
    style.outlined = element.flag("outlined", outlined);
    return style;
}

const FieldStyle* Styles::text(const std::string& name) const {
    auto found = _texts.find(name);
    return found == _texts.end() ? nullptr : &found->second;
}

const ButtonStyle* Styles::button(const std::string& name) const {
    auto found = _buttons.find(name);
    return found == _buttons.end() ? nullptr : &found->second;
}
