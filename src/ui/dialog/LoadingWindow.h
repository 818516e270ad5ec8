// The cover over everything while anybody waits (see Loading.h). It takes every press.
#pragma once

#include <vector>

#include "extensions/Timeout.h"
#include "runtime/text/TextField.h"
#include "ui/dialog/Loading.h"
#include "ui/game/GameSprite.h"

class LoadingWindow : public GameSprite {
public:
    explicit LoadingWindow(const LoadingOptions& options);

    // Returns the number of the new wait.
    int begin(const LoadingOptions& options);
    // Gives a wait its full time again.
    void prolong(int wait);
    // The window goes with its last wait.
    void end(int wait);
    void remove() override;

private:
    struct Wait {
        int number;
        std::string text;
        Timeout timeout;
    };

    void showLastText();
    void fitScreen();

    const double _dim;
    const bool _fade;
    std::vector<Wait> _waits;
    int _lastNumber = 0;

    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& descTxt = part<TextField>("descTxt");
};
