// The row of a fusion. It is locked until the player has owned the recipe.
#pragma once

#include "model/fusion/FusionBook.h"
#include "ui/craft/RecipeTile.h"

class FusionTile : public RecipeTile {
public:
    explicit FusionTile(const Ref<FusionRef>& fusion);

private:
    bool locked() const override;
    std::string question() const override;
    void craft() override;
    void showResult(const ItemData& result);

    const Ref<FusionRef> _fusion;
};
