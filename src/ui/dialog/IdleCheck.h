// Asks an idle player whether he is still there, and ends the connection if there is no answer.
#pragma once

#include <functional>

#include "runtime/base/Object.h"

class DialogWindow;

class IdleCheck : public Object {
public:
    // While `spared` returns true, the player counts as active.
    explicit IdleCheck(std::function<bool()> spared) : _spared(std::move(spared)) {}

private:
    void created() override;
    void onIdle();
    void onDialogRemoved();

    const std::function<bool()> _spared;
    Weak<DialogWindow> _dialog;
};
