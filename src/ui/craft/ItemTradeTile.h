// The row of a trade. Its reply names only the result: the client takes the costs from the character by itself.
#pragma once

#include "model/craft/CraftTradeRef.h"
#include "ui/craft/RecipeTile.h"

class ItemTradeTile : public RecipeTile {
public:
    // How much a trade or a fusion is darkened while it is too dear.
    static constexpr double SHADE = 0.25;

    // Lists those of `trades` that are open now, and keeps their rows up to date.
    static void fillList(ListView& list, std::vector<Ref<CraftTradeRef>> trades);

    explicit ItemTradeTile(const Ref<CraftTradeRef>& trade);

private:
    std::string question() const override;
    void craft() override;

    const Ref<CraftTradeRef> _trade;
};
