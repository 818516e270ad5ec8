/*
 * Drives a text field the way a keyboard, an input method and a pointer would, and checks its
 * text, selection, clipboard and focus. The fixture ties a stage, a pointer and a TextInput
 * together, and the host callbacks work on a plain string and a flag in place of a real clipboard
 * and screen keyboard. Keys go in through key(), finished characters through typed() and
 * unfinished ones through composing(). They act on the field that has the stage's focus, so the
 * constructor sets it.
 */
#include "runtime/text/TextInput.h"

#include <gtest/gtest.h>

#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/input/Pointer.h"
#include "runtime/text/TextField.h"

namespace {

struct Window : Object {
    Ref<TextField> field = make<TextField>(TextField::INPUT);
    int changes = 0;

    void onChange() { ++changes; }
    void onPress() { field->selectAll(); }
};

struct Editing : testing::Test {
    Ref<Stage> stage = make<Stage>();
    Ref<Pointer> pointer = make<Pointer>(stage.get());
    Ref<Window> window = make<Window>();
    // A plain pointer for short; the window's Ref keeps the field alive.
    TextField* field = window->field.get();
    std::string clipboard;
    bool keyboard = false;
    // The callbacks use clipboard and keyboard of this fixture, so input is declared after them
    // and goes before them.
    Ref<TextInput> input = make<TextInput>(
        stage.get(),
        TextInput::Host{[this] { return clipboard; }, [this](const std::string& text) { clipboard = text; },
                        [this](const Rectangle&) { keyboard = true; }, [this] { keyboard = false; }});

    Editing() {
        stage->addChild(field);
        field->addEventListener(Event::CHANGE, window.get(), &Window::onChange);
        stage->setFocus(field);
    }
    void key(int code, bool control = false, bool shift = false) { input->keyDown(code, control, shift); }
};

TEST_F(Editing, TakesOnlyWhatTheFieldAllows) {
    // The line break is refused here and yet arrives as a space, so it is replaced before the
    // filter is asked.
    field->setAllowed([](char32_t c) { return c != 'x' && c != '\n'; });
    field->setMaxChars(6);
    input->typed("axb\n");
    EXPECT_EQ(field->text(), "ab ") << "a line break is a space where there is one line";
    // "ab " has 3 units and each sword 2: the first makes 5, the second would make 7 and is
    // dropped whole, though one unit is left.
    input->typed("🗡🗡");
    EXPECT_EQ(field->text(), "ab 🗡") << "the limit counts 16-bit units and cuts no character";
    EXPECT_EQ(window->changes, 2);
    field->setText("xx from code is not limited");
    EXPECT_EQ(field->text(), "xx from code is not limited");
    // The text is already longer than 6, so nothing is entered and no change is told. Text set
    // from code was not counted as a change either.
    input->typed("y");
    EXPECT_EQ(window->changes, 2);
}

TEST_F(Editing, MovesSelectsAndErasesWholeCharacters) {
    using K = KeyboardEvent;
    input->typed("ab🗡cd");
    // Two steps left pass "d" and "c"; the caret is then behind the sword, and one press erases
    // both of its units.
    key(K::LEFT), key(K::LEFT), key(K::BACKSPACE);
    EXPECT_EQ(field->text(), "abcd");
    // Selects "ab" from the caret back to the start, and the next key erases the selection, not a
    // character beside it.
    key(K::HOME, false, true);
    key(K::DELETE);
    EXPECT_EQ(field->text(), "cd");
    key(K::DELETE), input->typed("e");
    EXPECT_EQ(field->text(), "ed");
    // Copies "ed", lets go of the selection by going to the end, and pastes there.
    key('A', true), key('C', true), key(K::END), key('V', true);
    EXPECT_EQ(field->text(), "eded");
    // Cuts the last "d": "ede" stays in the field and "d" is in the clipboard, together "eded".
    key(K::LEFT, false, true), key('X', true);
    EXPECT_EQ(field->text() + clipboard, "eded");
    field->setPassword(true);
    key('A', true), key('X', true);
    EXPECT_EQ(clipboard, "d") << "passwords are not copied";
    // With all selected one press is enough; the others meet an empty field and must leave it so.
    key(K::BACKSPACE), key(K::BACKSPACE), key(K::DELETE);
    EXPECT_EQ(field->text(), "");
}

TEST_F(Editing, ShowsWhatIsComposedWithoutTakingIt) {
    input->typed("ab");
    key(KeyboardEvent::LEFT);
    const double width = field->textWidth();
    input->composing("ni hao", 2);
    EXPECT_GT(field->textWidth(), width);
    key(KeyboardEvent::BACKSPACE);  // belongs to the input method
    EXPECT_EQ(field->text(), "ab");
    // The finished characters take the place of the composed ones, at the caret between "a" and
    // "b".
    input->typed("你好");
    EXPECT_EQ(field->text(), "a你好b");
    input->composing("x", 1);
    // The host hears only in update() that the keyboard is to come or go, so it is called after
    // each change of focus.
    input->update();
    EXPECT_TRUE(keyboard);
    // Losing the focus drops the "x" that was still being composed.
    stage->setFocus(nullptr);
    input->update();
    EXPECT_FALSE(keyboard);
    EXPECT_EQ(field->text(), "a你好b");
}

TEST_F(Editing, PressesPlaceTheCaretAndOthersTakeTheFocus) {
    field->setText("abcdefgh");
    const double end = TextField::MARGIN + field->textWidth();
    // Dragged from the end back to the start; the selection still reports its smaller index as the
    // beginning.
    pointer->press({end, 8});
    pointer->move({TextField::MARGIN, 8});
    pointer->release({TextField::MARGIN, 8});
    EXPECT_EQ(field->selectionBegin(), 0);
    EXPECT_EQ(field->selectionEnd(), 8);
    input->typed("c");
    EXPECT_EQ(field->text(), "c");
    pointer->press({300, 300});
    EXPECT_EQ(stage->focus(), nullptr);
    input->typed("d");
    EXPECT_EQ(field->text(), "c");

    // A field that selects all of its text when it is pressed keeps the selection.
    field->addEventListener(MouseEvent::DOWN, window.get(), &Window::onPress);
    // The press brings the focus back. If it also set the caret after the listener had run, "e"
    // would be added to "c" and not replace it.
    pointer->press({end, 8});
    pointer->release({end, 8});
    input->typed("e");
    EXPECT_EQ(field->text(), "e");
}

}  // namespace
