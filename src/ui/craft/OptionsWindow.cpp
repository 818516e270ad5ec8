/*
 * Supplies numbered option buttons to derived windows and closes whichever such window is open.
 */
#include "ui/craft/OptionsWindow.h"

#include "ui/dialog/DialogManager.h"

OptionsWindow::OptionsWindow() : GameSpriteWindow("craft/OptionsWindow") {
    listenForClose();
}

void OptionsWindow::closeOpen() {
    if (OptionsWindow* open = DialogManager::find<OptionsWindow>())
        open->scrollOut();
}

DisplayObject& OptionsWindow::addOption(const std::string& label, std::function<void()> call) {
    // The count rises before it is used, so the first call takes "option1". The layout must hold a
    // button for each call.
    DisplayObject& button = part<DisplayObject>("option" + std::to_string(++_count));
    showText(button, label);
    onPress(button, std::move(call));
    return button;
}
