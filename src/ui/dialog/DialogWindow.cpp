#include "ui/dialog/DialogWindow.h"

#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "ui/display/TextFields.h"

DialogWindow::DialogWindow(Type type, const std::string& name, const std::string& desc, bool closeable,
                           const std::string& closeText)
    : GameMovieclipWindow("dialog/DialogWindow"),
      _type(type),
      _closeable(closeable) {
    showText(desc);
    nameTxt.setHtmlText(name);
    Util::resizeText(nameTxt);
    setYesText(Language::getString(LanguageLink::UI_YES));
    setNoText(Language::getString(LanguageLink::UI_NO));
    Util::setButtonText(closeBtn, closeText.empty() ? Language::getString(LanguageLink::UI_CLOSE) : closeText);
    for (Button* button : {&closeBtn, &yesBtn, &noBtn})
        button->setVisible((button == &closeBtn) == (type == TYPE_OK));
    onPress(closeBtn, &DialogWindow::answerNo);
    onPress(yesBtn, &DialogWindow::answerYes);
    onPress(noBtn, &DialogWindow::answerNo);
    listenForBack(this, &DialogWindow::answerNo);
    listenForForward(this, &DialogWindow::answerYes);
}

// The second frame has more room.
void DialogWindow::showText(const std::string& desc) {
    Util::verticalAlignTextfield(descTxt, desc, false);
    if (descTxt.textHeight() <= descTxt.height())
        return;
    gotoAndStop(2);
    descTxt.setDesignLines(descTxt.visibleLines());
    Util::verticalAlignTextfield(descTxt, desc);
}

void DialogWindow::setYesText(const std::string& text) {
    Util::setButtonText(yesBtn, text);
}

void DialogWindow::setNoText(const std::string& text) {
    Util::setButtonText(noBtn, text);
}

void DialogWindow::answered(EventType<DialogEvent> answer, Object* owner, std::function<void()> call) {
    _answers.push_back({answer.name, Tie(owner), std::move(call)});
}

void DialogWindow::answerYes() {
    answer(_type == TYPE_OK ? DialogEvent::DIALOG_CLOSE : DialogEvent::DIALOG_YES);
}

void DialogWindow::answerNo() {
    answer(_type == TYPE_OK ? DialogEvent::DIALOG_CLOSE : DialogEvent::DIALOG_NO);
}

void DialogWindow::answer(EventType<DialogEvent> type) {
    dispatchEvent(type);
    for (const Answer& waiting : std::vector(_answers))
        if (waiting.type == type.name && waiting.owner.holds())
            waiting.call();
    if (_closeable)
        scrollOut();
}
