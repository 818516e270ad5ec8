// A yes-or-no question that can also be closed without an answer, by its corner button or the back key.
#pragma once

#include "ui/dialog/DialogWindow.h"

class ResponseWindow : public DialogWindow {
public:
    // With `flipped`, the two buttons are swapped.
    ResponseWindow(const std::string& name, const std::string& desc, const std::string& yesText = {},
                   const std::string& noText = {}, bool flipped = false);

private:
    void close() { scrollOut(); }
    bool silent() const override { return false; }
};
