// All familiars: captured creatures that fight beside the player.
#pragma once

#include "model/ability/Abilities.h"
#include "model/assets/AssetDisplayRef.h"
#include "model/book/Book.h"
#include "model/character/CharacterStats.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class FamiliarRef : public ItemRef {
public:
    FamiliarRef(int id, const XMLReader& row);

    // Whether it counts in the collection.
    const bool obtainable;
    // Whether it walks across the start screen.
    const bool intro;
    // The shares of its owner's total stats that it has.
    const double powerMult, staminaMult, agilityMult;
    // How its figure is moved and scaled in the rows of a team.
    const Point selectOffset;
    const double selectScale;

    // Returns its stats for an owner with `total` stats. Each copy in the player's stable raises them; `adjust` adds to
    // the number of copies.
    CharacterStats getStats(int total, int adjust = 0) const;

    // Its own bonuses and abilities, or else those of the enemy that it once was.
    const GameModifiers& modifiers() const;
    const Abilities& abilities() const;
    // False while it comes from a fusion whose recipe the player has never had.
    bool getFusionVisible() const;
    // Its own looks, or those of the enemy that it once was.
    Ref<AssetDisplayRef> displayRef() const;
    // Its box on the battle field, or that of the enemy.
    std::optional<Rectangle> bounds() const;
    Ref<Asset> getDisplayAsset(bool center, double scale) override;

private:
    const Ref<AssetDisplayRef> _displayRef;
    const std::optional<Rectangle> _bounds;
    const std::string _npc;
    const GameModifiers _modifiers;
    const Abilities _abilities;
};

class FamiliarBook : public Book<FamiliarRef, BY_ID, "familiar"> {
public:
    // How many of the obtainable familiars the player has ever had, and how many of these come from a fusion.
    static int getOwnedCount();
    static int getOwnedFusionCount();

    // Remembers the art of those that walk across the start screen, which comes before the next login.
    static void preloadFamiliarAssets();
};
