/*
 * Sets up the buttons for one of the two types and leads buttons and keys alike through
 * answerYes() or answerNo() to answer(), which sends the event and then slides the dialog out if
 * it is closeable. With TYPE_OK both paths send DIALOG_CLOSE, so the back and forward keys do the
 * same there.
 */
#include "ui/dialog/DialogWindow.h"

#include "model/language/LanguageLink.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

DialogWindow::DialogWindow(Type type, const std::string& name, const std::string& desc, bool closeable,
                           const std::string& closeText)
    : GameMovieclipWindow("dialog/DialogWindow"),
      _type(type),
      _closeable(closeable) {
    showDescription(desc);
    showText(nameTxt, name);
    setYesText(lang::UI_YES());
    setNoText(lang::UI_NO());
    Util::setButtonText(closeBtn, closeText.empty() ? lang::UI_CLOSE() : closeText);
    // Both sides must agree: for TYPE_OK only closeBtn is shown, for TYPE_YES_NO only the other
    // two.
    for (Button* button : {&closeBtn, &yesBtn, &noBtn})
        button->setVisible((button == &closeBtn) == (type == TYPE_OK));
    onPress(closeBtn, &DialogWindow::answerNo);
    onPress(yesBtn, &DialogWindow::answerYes);
    onPress(noBtn, &DialogWindow::answerNo);
    listenForBack(this, &DialogWindow::answerNo);
    listenForForward(this, &DialogWindow::answerYes);
}

// The second frame has more room.
void DialogWindow::showDescription(const std::string& desc) {
    Util::verticalAlignTextfield(descTxt, desc, false);
    if (descTxt.textHeight() <= descTxt.height())
        return;
    gotoAndStop(2);
    // The smaller the letters, the more lines the box holds.
    constexpr double SMALLEST_SIZE = 8;
    // Goes down one size at a time and measures again: from 12 it tries 11, 10, 9 and 8. It then
    // stops even if the text is still too tall, which keeps the loop finite.
    while (descTxt.textHeight() > descTxt.height() && descTxt.format().size > SMALLEST_SIZE)
        descTxt.setFontSize(descTxt.format().size - 1);
}

void DialogWindow::setYesText(const std::string& text) {
    Util::setButtonText(yesBtn, text);
}

void DialogWindow::setNoText(const std::string& text) {
    Util::setButtonText(noBtn, text);
}

// Looks once a frame and not at the removal: lists take their tiles out and put them back within one turn.
void DialogWindow::endWith(Object* owner) {
    // With a null owner, or one that is not a display object, nothing is watched and the dialog
    // stays until it is answered.
    if (auto* asker = dynamic_cast<DisplayObject*>(owner))
        Screen::DISPATCHER().on(GameEvent::FRAME_UPDATE, this, [this, asker = Weak(asker)] {
            // The dialog's own stage() is tested first, so it does not slide out before it has
            // been shown. An owner that has been destroyed counts like one that has left the
            // stage.
            if (stage() && !(asker && asker->stage()))
                scrollOut();
        });
}

void DialogWindow::answerYes() {
    answer(_type == TYPE_OK ? DialogEvent::DIALOG_CLOSE : DialogEvent::DIALOG_YES);
}

void DialogWindow::answerNo() {
    answer(_type == TYPE_OK ? DialogEvent::DIALOG_CLOSE : DialogEvent::DIALOG_NO);
}

void DialogWindow::answer(EventType<DialogEvent> type) {
    dispatchEvent(type);
    if (_closeable)
        scrollOut();
}
