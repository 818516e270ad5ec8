// What a player has bought in the game's shops. A row opens the items that its purchase delivered.
#pragma once

#include "ui/utility/LatestListWindow.h"

class AdminCharacterPurchasesWindow : public LatestListWindow {
public:
    explicit AdminCharacterPurchasesWindow(int charID);

private:
    Ref<Request> requestRows(int limit) const override;
    void showRows(const Message& reply) override;

    const int _charID;
};
