// The standing rankings of the game, which the town's board shows.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"
#include "model/language/Language.h"

class LeaderboardRef : public BaseRef {
public:
    LeaderboardRef(int id, const XMLReader& row) : BaseRef(id, row), value(Language::getString(row["value"].text())) {}

    // The caption of what the board ranks by.
    const std::string value;
};

class LeaderboardBook : public Book<LeaderboardRef, BY_POSITION, "leaderboards/leaderboard"> {};
