// A floating text: it pops up on the stage, shrinks, rises, fades and removes itself.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class BattleText : public GameSprite {
public:
    static constexpr Color COLOR_RED = 0xFF0000, COLOR_ORANGE = 0xFF9900, COLOR_YELLOW = 0xFFFF00,
                           COLOR_GREEN = 0x00FF00, COLOR_CYAN = 0x00CCFF, COLOR_PURPLE = 0xFF77FF,
                           COLOR_PINK = 0xFF2FAA;

    struct Options {
        Point at = {};
        // In seconds.
        double duration = 3;
        // The size of the square around `at` in which it appears at random.
        double spread = 0;
        double scale = 1;
        // How far it moves down; it rises by default.
        double distance = -30;
        // Seconds before it shows.
        double delay = 0;
    };

    // `text` is HTML.
    BattleText(const std::string& text, Color color, const Options& options);

    // Whether the two would lie on each other, once they have shrunk and the other one has risen by `height`.
    bool covers(const BattleText& other, double height) const;
    // Rises by `height` and fades early, so that a newer text in its place can be read.
    void makeWay(double height);

private:
    void created() override;
    void start();
    void display();
    Point onScreen(Point point) const;

    const Options _options;
    // Where its rise ends.
    double _restY = 0;
    bool _leaving = false;
    TextField& displayTxt = part<TextField>("displayTxt");
};
