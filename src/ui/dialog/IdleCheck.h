// Asks a player who has done nothing for long whether anybody is there. Without an answer the connection ends.
#pragma once

#include <functional>

#include "runtime/base/Object.h"

class DialogWindow;

class IdleCheck : public Object {
public:
    // Those who are spared the question are taken to be there.
    explicit IdleCheck(std::function<bool()> spared) : _spared(std::move(spared)) {}

private:
    void created() override;
    void onIdle();
    void onDialogRemoved();

    const std::function<bool()> _spared;
    Weak<DialogWindow> _dialog;
};
