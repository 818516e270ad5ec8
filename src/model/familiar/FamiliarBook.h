// All familiars: captured creatures that fight beside the player.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class FamiliarRef : public ItemRef {
public:
    FamiliarRef(int id, const XMLReader& row);

    // Whether it counts in the collection.
    const bool obtainable;
    // Whether it walks across the start screen.
    const bool intro;

    // Its own looks, or those of the enemy that it once was.
    Ref<AssetDisplayRef> displayRef() const;
    Ref<Asset> getDisplayAsset(bool center, double scale) override;

private:
    const Ref<AssetDisplayRef> _displayRef;
    const std::string _npc;
};

class FamiliarBook : public Book<FamiliarRef, BY_ID, "familiar"> {
public:
    // How many of the obtainable familiars the player has ever had, and how many of these come from a fusion.
    static int getOwnedCount();
    static int getOwnedFusionCount();

    // Remembers the art of those that walk across the start screen, which comes before the next login.
    static void preloadFamiliarAssets();
};
