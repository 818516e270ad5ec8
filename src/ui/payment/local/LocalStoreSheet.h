// Stands in for the payment screen of a store while the game is tried out. Like the real one it is no window of the
// game: it covers all of them, and stays when the connection ends.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class LocalStoreSheet : public GameSpriteWindow {
public:
    using Done = std::function<void(bool paid)>;

    LocalStoreSheet(const std::string& productID, Done done);

    static void show(const std::string& productID, Done done);

private:
    void answer(bool paid);

    const Done _done;
};
