/*
 * Listens to its fields from created() on: Tab acts when the key goes down and Enter when it comes
 * up. Sending also needs the owner to be alive still.
 */
#include "ui/utility/Form.h"

#include <algorithm>

#include "runtime/display/Stage.h"
#include "ui/display/Screen.h"

Form::Form(std::vector<TextField*> fields, Object* owner, std::function<void()> send)
    : _fields(std::move(fields)),
      _owner(owner),
      _send(std::move(send)) {}

void Form::created() {
    for (TextField* field : _fields) {
        field->addEventListener(KeyboardEvent::KEY_DOWN, this, &Form::onKeyDown);
        field->addEventListener(KeyboardEvent::KEY_UP, this, &Form::onKeyUp);
    }
}

void Form::leave() {
    // A focus on something outside this form is left alone.
    if (std::ranges::count(_fields, Screen::STAGE().focus()))
        Screen::STAGE().setFocus(nullptr);
}

void Form::onKeyDown(const KeyboardEvent& event) {
    if (event.keyCode != KeyboardEvent::TAB)
        return;
    // The fields are the only objects listened to, so the search finds one and the step to the
    // next is valid. After the last field it wraps round to the first.
    auto next = std::ranges::find(_fields, event.currentTarget());
    TextField* field = ++next == _fields.end() ? _fields.front() : *next;
    Screen::STAGE().setFocus(field);
    field->selectAll();
}

void Form::onKeyUp(const KeyboardEvent& event) {
    if (event.keyCode == KeyboardEvent::ENTER && _owner.holds())
        _send();
}
