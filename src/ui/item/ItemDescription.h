// The long text of an item's tooltip: its look, bonuses, ranges, abilities, own text and set.
#pragma once

#include <string>

struct ItemTooltipSubject;

// Returns HTML; empty for an item of which there is nothing to say.
std::string describeItem(const ItemTooltipSubject& subject);
