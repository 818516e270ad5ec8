// A text that data rows put over their pictures, with the time that is left until a date if it has one.
#pragma once

#include <cstdint>
#include <optional>

#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSprite.h"

struct GameTextRef;

class GameText : public GameSprite {
public:
    // Stands where its description says.
    explicit GameText(const GameTextRef& ref);

    // Until the date; 0 without one, and once it has passed.
    std::int64_t getMilliseconds() const;

private:
    void showText();

    const std::string _content;
    const std::optional<std::int64_t> _date;
    Ref<Timer> _timer;

    TextField& contentTxt = part<TextField>("contentTxt");
};
