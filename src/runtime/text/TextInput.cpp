/*
 * Turns key codes, typed characters, input method text and mouse events into changes of the
 * focused text field. The state lives in the field itself: _anchor and _caret bound the selection,
 * _content holds the text, and _composed what an input method has not finished. Changes of the
 * content pass through edit(), which sends Event::CHANGE; typing and pasting reach it by way of
 * insert(), which filters first. update() has to run each frame, since there the host learns of a
 * new focus or caret place.
 */
#include "runtime/text/TextInput.h"

#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/layout/InputFrame.h"
#include "runtime/text/TextField.h"
#include "runtime/text/Utf.h"

namespace {

constexpr double FAR = 1e6;

// 0 and the text's size are proper caret places, so neither counts as inside a pair.
bool within(const std::u16string& text, int index) {
    return index > 0 && index < int(text.size()) && isSecondHalf(text[std::size_t(index)]);
}

// The place before or after the next character.
int stepped(const std::u16string& text, int index, int direction) {
    // In "a" followed by a surrogate pair, a step right from 1 reaches 2, the pair's second half,
    // and goes on to 3.
    do
        index += direction;
    while (within(text, index));
    // A step off either end stops at -1 or size + 1 and is brought back here.
    return std::clamp(index, 0, int(text.size()));
}

}  // namespace

TextInput::TextInput(Stage* stage, Host host) : _stage(stage), _host(std::move(host)) {}

void TextInput::created() {
    _stage->addEventListener(MouseEvent::DOWN, this, &TextInput::onPress);
    _stage->addEventListener(MouseEvent::MOVE, this, &TextInput::onMove);
    _stage->addEventListener(MouseEvent::UP, this, &TextInput::onRelease);
    _stage->addEventListener(MouseEvent::CLICK, this, &TextInput::onClick);
}

// With `editable` only input fields count; without it also those whose text can merely be
// selected.
Ref<TextField> TextInput::focused(bool editable) const {
    TextField* field = dynamic_cast<TextField*>(_stage->focus());
    const bool taken = field && (field->type() == TextField::INPUT || (!editable && field->selectable()));
    return taken ? Ref<TextField>(field) : nullptr;
}

void TextInput::update() {
    const Ref<TextField> field = focused(true);
    const bool moved = field.get() != _field.get();
    // Text still being composed in the former field is dropped, not inserted.
    if (TextField* former = _field.get(); former && moved) {
        compose(*former, {}, 0);
        lightInputFrame(*former, false);
    }
    if (field && moved)
        lightInputFrame(*field, true);
    _field = field;
    if (!field) {
        if (moved)
            _host.stopTextInput();
        return;
    }
    // A selection set by code is thus kept from a press only until the next update().
    field->_selected = false;
    const Rectangle caret = field->globalMatrix() * field->caretBounds();
    // A caret that rests costs the host no call.
    if (moved || !(caret == _caret))
        _host.startTextInput(caret);
    _caret = caret;
}

// Control widens the choice to selectable fields, since copying needs no input field. While a
// composition is open, keys do nothing here. Plain Enter in a single-line field ends up in
// moveCaret(), which ignores it.
void TextInput::keyDown(int keyCode, bool control, bool shift) {
    const Ref<TextField> field = focused(control);
    if (!field || !field->_composed.empty())
        return;
    if (control)
        shortcut(*field, keyCode);
    else if (keyCode == KeyboardEvent::ENTER && field->multiline())
        insert(*field, "\n");
    else if (keyCode == KeyboardEvent::BACKSPACE || keyCode == KeyboardEvent::DELETE)
        erase(*field, keyCode == KeyboardEvent::BACKSPACE ? -1 : 1);
    else
        moveCaret(*field, keyCode, shift);
}

void TextInput::shortcut(TextField& field, int keyCode) {
    const std::size_t begin = std::size_t(field.selectionBegin()), end = std::size_t(field.selectionEnd());
    const bool editable = field.type() == TextField::INPUT;
    if (keyCode == 'A')
        field.selectAll();
    if ((keyCode == 'C' || keyCode == 'X') && begin < end && !field.password()) {
        // The selection counts 16-bit units, so it is cut from the UTF-16 content and not from the
        // UTF-8 _text.
        _host.setClipboard(toUtf8(std::u16string_view(field._content.text).substr(begin, end - begin)));
        if (keyCode == 'X' && editable)
            edit(field, {});
    }
    if (keyCode == 'V' && editable)
        insert(field, _host.clipboard());
}

void TextInput::erase(TextField& field, int direction) {
    // Without a selection, one is made of the neighbouring character, which edit() then removes.
    // At the end of the text stepped() returns the caret itself, and no change is sent.
    if (field._anchor == field._caret)
        field._anchor = stepped(field._content.text, field._caret, direction);
    if (field._anchor != field._caret)
        edit(field, {});
}

void TextInput::moveCaret(TextField& field, int keyCode, bool select) {
    const Rectangle caret = field.caretBounds();
    const double middle = caret.y + caret.height / 2;
    const int before = field._caret;
    switch (keyCode) {
        case KeyboardEvent::LEFT:
            field._caret = stepped(field._content.text, before, -1);
            break;
        case KeyboardEvent::RIGHT:
            field._caret = stepped(field._content.text, before, 1);
            break;
        case KeyboardEvent::UP:
            // Aims one caret height above the middle of the present line; DOWN does the same below
            // it.
            field._caret = field.indexAt({caret.right(), middle - caret.height});
            break;
        case KeyboardEvent::DOWN:
            field._caret = field.indexAt({caret.right(), middle + caret.height});
            break;
        case KeyboardEvent::HOME:
            field._caret = field.indexAt({-FAR, middle});
            break;
        case KeyboardEvent::END:
            field._caret = field.indexAt({FAR, middle});
            break;
        default:
            // Other keys leave before the anchor is touched, so they do not undo a selection.
            return;
    }
    if (!select)
        field._anchor = field._caret;
    field.scrollToCaret();
}

void TextInput::typed(const std::string& text) {
    if (const Ref<TextField> field = focused(true)) {
        compose(*field, {}, 0);
        insert(*field, text);
    }
}

void TextInput::composing(const std::string& text, int caret) {
    const Ref<TextField> field = focused(true);
    if (!field)
        return;
    // Composed text replaces the selection. edit() leaves anchor and caret equal, so later calls
    // of the same composition remove nothing more.
    if (!text.empty() && field->_anchor != field->_caret)
        edit(*field, {});
    const std::u32string characters = toUtf32(text);
    const std::size_t before = std::size_t(std::clamp(caret, 0, int(characters.size())));
    // The caret comes in characters and is kept in 16-bit units: 2 in "a", a surrogate pair, "b"
    // becomes 3.
    compose(*field, toUtf16(text), utf16Length(toUtf8(std::u32string_view(characters).substr(0, before))));
}

// The composed text stays out of _content, so neither the limits nor Event::CHANGE concern it
// until typed() delivers the result.
void TextInput::compose(TextField& field, const std::u16string& text, int caret) {
    if (text == field._composed && caret == field._composedCaret)
        return;
    field._composed = text;
    field._composedCaret = caret;
    field.changed();
    field.scrollToCaret();
}

void TextInput::insert(TextField& field, const std::string& text) {
    StyledText plain;
    plain.append(text);
    std::u32string accepted;
    for (char32_t character : toUtf32(toUtf8(plain.text))) {
        // The line feed is replaced before the filter is asked, so a single-line field must allow
        // spaces to take one.
        const char32_t shown = character == '\n' && !field.multiline() ? U' ' : character;
        if (!field._allowed || field._allowed(shown))
            accepted += shown;
    }
    std::string added = toUtf8(accepted);
    // What remains once the selection is replaced: with 10 units, 3 of them selected, and a limit
    // of 10, there is room for 3.
    const int kept = int(field._content.text.size()) - (field.selectionEnd() - field.selectionBegin());
    if (field.maxChars() > 0)
        added = utf16Prefix(added, field.maxChars() - kept);
    // If nothing was accepted, the selection stays as it is.
    if (!added.empty())
        edit(field, toUtf16(added));
}

// Replaces what is selected, as the player does.
void TextInput::edit(TextField& field, const std::u16string& replacement) {
    // Taken before the caret moves, as selectionBegin() is worked out from it.
    const int begin = field.selectionBegin();
    field._content.edit(std::size_t(begin), std::size_t(field.selectionEnd()), replacement);
    field._text = toUtf8(field._content.text);
    field._anchor = field._caret = begin + int(replacement.size());
    field.changed();
    field.scrollToCaret();
    // Sent last, so that listeners find text, caret and scroll position up to date.
    field.dispatchEvent(Event::CHANGE);
}

void TextInput::onPress(const MouseEvent& event) {
    TextField* field = dynamic_cast<TextField*>(event.target());
    if (!field || !(field->type() == TextField::INPUT || field->selectable())) {
        // A press elsewhere takes the focus from a text field, but leaves it with any other
        // object.
        if (focused(false))
            _stage->setFocus(nullptr);
        return;
    }
    _stage->setFocus(field);
    // An earlier listener of the press may have set the selection.
    if (std::exchange(field->_selected, false))
        return;
    // Both ends start at the press; onMove() then moves the caret alone, and the anchor holds the
    // other end of the selection.
    field->_anchor = field->_caret = field->indexAt(field->globalToLocal(event.stagePoint));
    _selecting = field;
}

void TextInput::onMove(const MouseEvent& event) {
    if (TextField* field = _selecting.get()) {
        field->_caret = field->indexAt(field->globalToLocal(event.stagePoint));
        field->scrollToCaret();
    } else if (TextField* below = dynamic_cast<TextField*>(event.target()); below && below->hasLinks()) {
        below->setHandCursor(!below->linkAt(below->globalToLocal(event.stagePoint)).empty());
    }
}

void TextInput::onRelease() {
    _selecting = {};
}

void TextInput::onClick(const MouseEvent& event) {
    TextField* field = dynamic_cast<TextField*>(event.target());
    // A selection means that text was dragged over, so the link beneath is not followed.
    if (!field || field->_anchor != field->_caret)
        return;
    const std::string link = field->linkAt(field->globalToLocal(event.stagePoint));
    if (!link.empty())
        field->dispatchEvent(TextLinkEvent(link));
}
