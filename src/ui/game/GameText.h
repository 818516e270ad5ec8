// A styled text of a data row, with the time that is left until a date if it has one.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSprite.h"

class GameText : public GameSprite {
public:
    struct Style {
        double size = 16;
        Color color = 0xFFFFFF;
        double width = 100;
        TextFormat::Align align = TextFormat::CENTER;
        TextField::AutoSize autoSize = TextField::NONE;
        bool multiline = false;
    };

    // The date is the server's, in milliseconds.
    GameText(const std::string& content, const Style& style, std::optional<std::int64_t> date = {});

    // Until the date; 0 without one, and once it has passed.
    std::int64_t getMilliseconds() const;

private:
    void showText();

    const std::string _content;
    const std::optional<std::int64_t> _date;
    Ref<Timer> _timer;

    TextField& contentTxt = part<TextField>("contentTxt");
};
