// The lower half of the windows of mounts and enchants: one improvement, what it costs, and the button that pays.
#pragma once

#include "model/craft/CraftRef.h"
#include "ui/game/GameSprite.h"

class CostPanel : public GameSprite {
public:
    // `pay` runs at a press of the button, which is enabled while the cost is met.
    CostPanel(const std::string& label, const std::string& desc, std::function<void()> pay);

    // Without a cost nothing can be paid. Each of `rerolls` adds the price once more.
    void show(const std::string& title, const Ref<CraftRef>& cost, int rerolls = 0);
    void showReroll(const Ref<CraftRef>& cost, int rerolls);
    void update() override;

private:
    Ref<CraftRef> _cost;
    int _rerolls = 0;
};

// Takes from the character what a reply lists as removed, and returns that.
ItemDatas removeSpentItems(const Message& reply);
