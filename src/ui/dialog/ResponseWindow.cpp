/*
 * Extends the yes-or-no dialog with optional button texts, an optional swap of the buttons, and a
 * way out without an answer. An empty text leaves the button's default in place.
 */
#include "ui/dialog/ResponseWindow.h"

ResponseWindow::ResponseWindow(const std::string& name, const std::string& desc, const std::string& yesText,
                               const std::string& noText, bool flipped)
    : DialogWindow(TYPE_YES_NO, name, desc) {
    if (!yesText.empty())
        setYesText(yesText);
    if (!noText.empty())
        setNoText(noText);
    // Only the x positions are exchanged: with yes at 100 and no at 300, yes moves to 300 and no
    // to 100, and each keeps its meaning.
    if (auto& yes = part<Button>("yesBtn"), &no = part<Button>("noBtn"); flipped) {
        const double first = yes.x();
        yes.setX(no.x());
        no.setX(first);
    }
    part<Button>("cornerBtn").setVisible(true);
    onPress("cornerBtn", &ResponseWindow::close);
    // The listeners set up so far are cleared before the new one is added; clearing afterwards
    // would remove it as well.
    clearBackListener();
    clearForwardListener();
    listenForBack(this, &ResponseWindow::close);
}
