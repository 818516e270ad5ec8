// All runes.
#pragma once

#include "model/book/Book.h"
#include "model/rune/RuneRef.h"

class RuneBook : public Book<RuneRef, BY_ID, "rune"> {
public:
    // Also installs the item ranks that the rune rows contain.
    static void init(const XMLReader& document);
};
