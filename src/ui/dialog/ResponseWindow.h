// A question that need not be answered: the button in its corner and the back key only close it.
#pragma once

#include "ui/dialog/DialogWindow.h"

class ResponseWindow : public DialogWindow {
public:
    // Flipped, the two buttons change places.
    ResponseWindow(const std::string& name, const std::string& desc, const std::string& yesText = {},
                   const std::string& noText = {}, bool flipped = false);

private:
    void close() { scrollOut(); }
    bool silent() const override { return false; }
};
