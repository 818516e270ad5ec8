// A choice at the entry of a timed event: a multiple of the price for better loot.
#pragma once

#include "model/game/GameModifier.h"

struct CurrencyBonusRef {
    explicit CurrencyBonusRef(const XMLReader& bonus)
        : id(bonus["id"].integer()),
          multiplier(bonus["multiplier"].integer()),
          modifiers(GameModifier::parseXML(bonus)) {}

    static std::vector<CurrencyBonusRef> parseXML(const XMLReader& document) {
        return document.groupedList<CurrencyBonusRef>("bonuses/bonus");
    }

    int id;
    int multiplier;
    GameModifiers modifiers;
};
