// Fitting and outlining texts. The outline is a property of the field, so it follows every change of the text.
#pragma once

#include <string>

#include "runtime/text/TextField.h"

class Button;

namespace Util {

// Outlines a text. The first call also raises it above its siblings, unless `useIndex` is set.
void generateTextStroke(TextField& field, bool useIndex = false);
// Outlines every text within the container, except input fields and button captions.
void generateTextStrokes(const Sprite& container);

// Shrinks a text until it fits one line with a margin, or `lines` lines. Each call starts from the layout's font size.
void resizeText(TextField& field, int lines = 1);
// Sets HTML and shrinks it to as many lines as the layout gives the field.
void fitText(TextField& field, const std::string& html);
// Sets the caption of all three states, in capitals. A caption that has been shrunk stays small.
void setButtonText(const Button& button, const std::string& text);
// Sets HTML and centres it vertically, shrunk to the number of lines that the layout gives the field.
void verticalAlignTextfield(TextField& field, const std::string& html, bool resize = true);
// Fits the height of a field and its background to the text. Returns how much the background has grown.
int formatTextBG(TextField& field, DisplayObject& background, double textOffset = 4, double bgBuffer = 6);

// Whether the object, which may be null, is an input field that takes the keys.
bool objectIsTyping(const DisplayObject* object);

}  // namespace Util
