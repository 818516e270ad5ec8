// The options of a new brawl room: tier, difficulty, and whether it is private. The choices are kept for the next time.
#pragma once

#include "model/brawl/BrawlBook.h"
#include "ui/game/GameSpriteWindow.h"

class BrawlDropdown;
class CheckBox;

class BrawlCreateDifficultyWindow : public GameSpriteWindow {
public:
    explicit BrawlCreateDifficultyWindow(const Ref<BrawlRef>& brawl);

private:
    // Each is null when there is none to choose.
    const BrawlTierRef* getTierRef() const;
    Ref<BrawlDifficultyRef> getDifficultyRef() const;

    void offerDifficulties();
    void update() override;
    void doCreate();

    const Ref<BrawlRef> _brawl;
    BrawlDropdown& _tier;
    BrawlDropdown* _difficulty = nullptr;
    CheckBox& _private;
};
