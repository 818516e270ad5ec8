// A text that a data row places over its picture, optionally with a countdown to a date.
#pragma once

#include <cstdint>
#include <optional>

#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSprite.h"

struct GameTextRef;

class GameText : public GameSprite {
public:
    // Positions itself as `ref` says.
    explicit GameText(const GameTextRef& ref);

    // The time until the date; 0 if there is none or it has passed.
    std::int64_t getMilliseconds() const;

private:
    void showText();

    const std::string _content;
    const std::optional<std::int64_t> _date;
    Ref<Timer> _timer;

    TextField& contentTxt = part<TextField>("contentTxt");
};
