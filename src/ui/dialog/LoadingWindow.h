// The cover over everything while the game waits for an answer. It takes every press, and ends the connection when it
// has stood for too long. Only the dialog manager makes it.
#pragma once

#include "extensions/Timeout.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class LoadingWindow : public GameSprite {
public:
    LoadingWindow(const std::string& text, bool timeout, double bgAlpha, bool bgTween);

    // With an empty text, only the title is shown.
    void setText(const std::string& text, bool timeout);
    void remove() override;

private:
    void fitScreen();

    const double _bgAlpha;
    const bool _bgTween;
    Timeout _timeout;

    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& descTxt = part<TextField>("descTxt");
};
