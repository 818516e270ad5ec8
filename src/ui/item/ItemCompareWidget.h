// The mark that says how an item compares with what the player wears. Its origin is its upper left corner.
#pragma once

#include "ui/game/GameMovieclip.h"

class ItemCompareWidget : public GameMovieclip {
public:
    static constexpr const char *COMPARE_BETTER = "+", *COMPARE_EQUAL = "=", *COMPARE_WORSE = "-",
                                *COMPARE_EQUIPPED = "E", *COMPARE_COSMETIC = "cosmetic";

    ItemCompareWidget() : GameMovieclip("item/ItemCompareWidget") { setCompare(COMPARE_EQUAL); }

    // COMPARE_EQUAL shows nothing.
    void setCompare(const std::string& label) {
        gotoAndStop(label);
        setVisible(childCount() > 0);
    }
};
