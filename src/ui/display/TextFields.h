// Texts on the screen: fitted into their fields and outlined, so that they can be read over anything.
// An outline belongs to its text: whoever changes, moves or hides the text does nothing more.
#pragma once

#include <string>

#include "runtime/text/TextField.h"

class Button;

namespace Util {

// Outlines a text. The first time it also goes above all its siblings, unless it is to keep its place.
void generateTextStroke(TextField& field, bool useIndex = false);
// Every text within the container, but for input fields and what is in buttons.
void generateTextStrokes(const Sprite& container);

// Shrinks a text that is too long for its field: to one line with some room beside it, or to a number of lines. It
// starts from the layout's size again each time.
void resizeText(TextField& field, int lines = 1);
// Sets HTML and shrinks it to as many lines as the layout gives the field.
void fitText(TextField& field, const std::string& html);
// Labels all three states, in capitals. A label that once had to be shrunk stays as small.
void setButtonText(const Button& button, const std::string& text);
// Shows HTML in the middle of a field of several lines, shrunk to as many as the layout means it to hold.
void verticalAlignTextfield(TextField& field, const std::string& html, bool resize = true);
// Makes a field and what lies behind it as high as a text of several lines, and gives what the background has gained.
int formatTextBG(TextField& field, DisplayObject& background, double textOffset = 4, double bgBuffer = 6);

// Whether keys belong to this object, which may be nothing.
bool objectIsTyping(const DisplayObject* object);

}  // namespace Util
