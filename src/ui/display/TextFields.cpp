/*
 * Outlines texts and fits them to their fields. Fitting goes through resizeText, which returns to
 * the design size before it shrinks, whereas button captions are shrunk from the size they have.
 */
#include "ui/display/TextFields.h"

#include "model/utility/Markup.h"
#include "runtime/display/Button.h"
#include "runtime/platform/Log.h"
#include "runtime/text/Utf.h"
#include "ui/display/DisplayTree.h"

namespace Util {

void generateTextStroke(TextField& field, bool useIndex) {
    field.setOutlined(true);
    // The mark is set even with `useIndex`, so the field is not raised by a later call either.
    if (!std::exchange(field.placed, true) && !useIndex && field.parent())
        field.parent()->addChild(&field);
}

void generateTextStrokes(const Sprite& container) {
    eachBelow(&container, true, false, [](DisplayObject& object) {
        if (TextField* field = dynamic_cast<TextField*>(&object); field && field->type() != TextField::INPUT)
            generateTextStroke(*field);
    });
}

void resizeText(TextField& field, int lines) {
    // A design size of 0 means that none is recorded yet. The first call takes it from the format,
    // before any shrinking here, so a short text can grow back after a long one.
    if (field.designSize() == 0)
        field.setDesignSize(field.format().size);
    field.setFontSize(field.designSize());
    field.shrink(lines);
}

void fitText(TextField& field, const std::string& html) {
    field.setHtmlText(html);
    resizeText(field, field.designLines());
}

void setButtonText(const Button& button, const std::string& text) {
    bool shown = false;
    for (Button::State state : {Button::UP, Button::DOWN, Button::OVER}) {
        const std::vector<TextField*> fields = getChildrenByClass<TextField>(&button.drawing(state));
        // A state without a text field is passed over; the warning comes only if none of the three
        // has one.
        if (fields.empty())
            continue;
        fields.front()->setText(toUpper(Util::getRawString(text)));
        fields.front()->shrink();
        generateTextStroke(*fields.front());
        shown = true;
    }
    if (!shown)
        warn("The button '" + button.name() + "' has no caption for '" + text + "'");
}

void verticalAlignTextfield(TextField& field, const std::string& html, bool resize) {
    field.setVerticallyCentred(true);
    field.setHtmlText(html);
    if (resize)
        resizeText(field, field.designLines());
}

int formatTextBG(TextField& field, DisplayObject& background, double textOffset, double bgBuffer) {
    // A single line keeps the layout's heights and reports no growth.
    if (field.lineCount() <= 1)
        return 0;
    const double before = background.height();
    field.setHeight(field.textHeight() + textOffset);
    // The background is set to the middle of the field, so its origin has to be at its own centre.
    // With the default offsets, a text 40 high gives a field of 44 and a background of 50.
    background.setY(field.y() + field.height() / 2);
    background.setHeight(field.height() + bgBuffer);
    return int(background.height() - before);
}

bool objectIsTyping(const DisplayObject* object) {
    const TextField* field = dynamic_cast<const TextField*>(object);
    return field && field->type() == TextField::INPUT;
}

}  // namespace Util
