// The one message dialog: a title, a text, and one button or yes and no. It sends its answer while it still stands,
// and then leaves. For the usual cases see Dialogs.h.
//
//   auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, title, text);
//   dialog->on(DialogEvent::DIALOG_YES, this, [this, member] { kick(member); });
//   DialogManager::showDialog(dialog);
#pragma once

#include "events/dialog/DialogEvent.h"
#include "runtime/display/Button.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameMovieclipWindow.h"

class DialogWindow : public GameMovieclipWindow {
public:
    // TYPE_OK sends DIALOG_CLOSE; TYPE_YES_NO sends DIALOG_YES or DIALOG_NO.
    enum Type { TYPE_OK = 1, TYPE_YES_NO = 2 };

    // `name` and `desc` are HTML. If not `closeable`, the dialog stays open and can be answered again.
    DialogWindow(Type type, const std::string& name, const std::string& desc, bool closeable = true,
                 const std::string& closeText = {});

    void setYesText(const std::string& text);
    void setNoText(const std::string& text);
    // Takes the dialog away once `owner`, if it is displayed, has left the stage: nobody would hear the answer.
    void endWith(Object* owner);

private:
    void showDescription(const std::string& desc);
    void answerYes();
    void answerNo();
    void answer(EventType<DialogEvent> type);

    const Type _type;
    const bool _closeable;

    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& descTxt = part<TextField>("descTxt");
    Button& closeBtn = part<Button>("closeBtn");
    Button& yesBtn = part<Button>("yesBtn");
    Button& noBtn = part<Button>("noBtn");
};
