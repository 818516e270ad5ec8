// The brawls: battles that a room of players fights together. Each has tiers, and each tier offers some of the
// difficulties that all brawls share.
#pragma once

#include "model/game/GameModifier.h"
#include "model/promo/SummonBook.h"
#include "model/rarity/RarityRef.h"

class MusicRef;

class BrawlDifficultyRef : public BaseRef {
public:
    BrawlDifficultyRef(int id, const XMLReader& row);

    // Only shown; the server charges it.
    const int energy;
    const GameModifiers modifiers;

    std::string coloredName() const { return _rarity ? _rarity->convertString(name()) : name(); }

private:
    const Ref<RarityRef> _rarity;
};

// A difficulty as one tier offers it.
struct BrawlTierDifficultyRef {
    // Its position in the tier, by which rooms and searches name it. Only the request that creates a room sends the id
    // of `difficultyRef`.
    int id;
    Ref<BrawlDifficultyRef> difficultyRef;
};

struct BrawlTierRef {
    explicit BrawlTierRef(const XMLReader& row);

    // Whether the tier is open to the logged-in player.
    bool requirementsMet() const;
    // Null for an unknown position.
    const BrawlTierDifficultyRef* getDifficulty(int position) const;
    // "Tier 3"
    std::string name() const;

    int id;
    int zoneCompleteReq;
    // An entry with an unknown link is left out; the others keep their positions.
    std::vector<BrawlTierDifficultyRef> difficulties;
};

class BrawlRef : public SummonRef {
public:
    BrawlRef(int id, const XMLReader& row);
    ~BrawlRef() override;

    const int slots;
    const std::vector<BrawlTierRef> tiers;
    // The music of its battles; null if its link names no track.
    const Ref<MusicRef> battleMusic;

    // Null for an unknown id.
    const BrawlTierRef* getTier(int tierID) const;
    // Draws one of the backgrounds at each call; null for a brawl without any.
    Ref<Asset> getBattleBGAsset(bool center = false, double scale = 1) const;

private:
    const std::vector<std::string> _battleBGs;
};

class BrawlBook : public SummonBook<BrawlRef, "brawls/brawl"> {
public:
    static void init(const XMLReader& document);

    static Ref<BrawlDifficultyRef> lookupDifficultyLink(std::string_view link) { return _difficulties.lookup(link); }
    // The one with the lowest id, or null.
    static Ref<BrawlRef> getFirstBrawl();

private:
    static inline Table<BrawlDifficultyRef, BY_ID> _difficulties;
};
