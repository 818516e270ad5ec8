// The base of the administrators' windows.
#pragma once

#include "dalcs/Request.h"
#include "model/item/ItemData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class AdminToolWindow : public GameSpriteWindow {
protected:
    explicit AdminToolWindow(const std::string& layout);

    // Gives a button its caption and its action.
    void setButton(const std::string& name, const std::string& caption, std::function<void()> call);
    // Runs `call` when Enter is released in the field, unless the window is waiting for a reply or sliding.
    void onEnter(TextField& field, std::function<void()> call);
    // Sends a request under the loading window. `show` runs on a success; an error opens its dialog.
    void send(const Ref<Request>& request, Request::Answered show = {});
    // Opens a window in place of this one, which returns when that one closes.
    template <class Window, class... Arguments>
    Window* openChild(const Arguments&... arguments) {
        return DialogManager::showDialog(make<Window>(arguments...), {.parent = this});
    }

    // One of every item that a player can own.
    static ItemDatas getCatalogue();

private:
    Ref<Form> _form;
};

// Returns a field's text as a whole number: 0 if it is none, and never so large that it could not be negated.
int readWholeNumber(const TextField& field);
