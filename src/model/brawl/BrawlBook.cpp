/*
 * Builds brawls, their tiers and the shared difficulties from one XML document. A BrawlRef
 * constructs its tiers, and each tier resolves its difficulty links through BrawlBook while it is
 * constructed. Callers then walk down the same path, from a brawl by tier id to a tier and by
 * position to a difficulty.
 */
#include "model/brawl/BrawlBook.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/music/MusicBook.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/Random.h"
#include "model/zone/Zones.h"

BrawlDifficultyRef::BrawlDifficultyRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      energy(row["energy"].integer()),
      modifiers(GameModifier::parseXML(row)),
      _rarity(RarityBook::lookup(row["rarity"].written)) {}

BrawlTierRef::BrawlTierRef(const XMLReader& row)
    : id(row["id"].integer()),
      zoneCompleteReq(row["zoneCompleteReq"].integer()) {
    int position = 0;
    for (const XMLReader& entry : row.children("difficulty")) {
        if (const Ref<BrawlDifficultyRef> difficulty = BrawlBook::lookupDifficultyLink(entry["link"].written))
            difficulties.push_back({position, difficulty});
        else
            warn("A brawl names the unknown difficulty '" + entry["link"].text() + "'");
        // Counts unknown entries too. If the second of three links is unknown, the other two keep
        // positions 0 and 2, which is why getDifficulty searches by id and does not index the
        // vector.
        ++position;
    }
}

bool BrawlTierRef::requirementsMet() const {
    // Zone ids are compared by size: a requirement of 3 is met as soon as the highest completed
    // zone id is 3 or more.
    return me().zones->getHighestCompletedZoneID() >= zoneCompleteReq;
}

const BrawlTierDifficultyRef* BrawlTierRef::getDifficulty(int position) const {
    const auto found = std::ranges::find(difficulties, position, &BrawlTierDifficultyRef::id);
    return found == difficulties.end() ? nullptr : &*found;
}

std::string BrawlTierRef::name() const {
    return lang::UI_TIER_COUNT({id});
}

BrawlRef::BrawlRef(int id, const XMLReader& row)
    : SummonRef(id, row, BrawlBook::promoOf(id)),
      slots(row["slots"].integer()),
      tiers(row.list<BrawlTierRef>("tier")),
      battleMusic(MusicBook::lookupOr(row["battleMusic"], MusicRef::LINK_BOSS)),
      _battleBGs(row["battleBGs"].texts()) {}

BrawlRef::~BrawlRef() = default;

const BrawlTierRef* BrawlRef::getTier(int tierID) const {
    const auto found = std::ranges::find(tiers, tierID, &BrawlTierRef::id);
    // Points into this brawl's own vector, so the caller has to hold the brawl for as long as it
    // uses the tier.
    return found == tiers.end() ? nullptr : &*found;
}

Ref<Asset> BrawlRef::getBattleBGAsset(bool center, double scale) const {
    // Without this test, the bounds of the draw below would be 0 and -1.
    if (_battleBGs.empty())
        return nullptr;
    const std::string& file = _battleBGs[Util::randomInt(0, int(_battleBGs.size()) - 1)];
    return AssetLoader::getAsset(AssetURL::of(AssetURL::BATTLE, file),
                                 {.center = center, .loadLocal = loadLocal, .scale = scale});
}

void BrawlBook::init(const XMLReader& document) {
    // Difficulties come first because the constructor of a tier looks them up by link.
    _difficulties.read(document.children("difficulties/difficulty"));
    SummonBook::init(document);
}

Ref<BrawlRef> BrawlBook::getFirstBrawl() {
    // The test accepts every row, yet the search still passes over empty slots and incomplete
    // rows.
    return _rows.first([](const BrawlRef&) { return true; });
}
