/*
 * Builds familiars from XML and counts those that the player has had. A familiar can name an NPC,
 * and its looks, box, bonuses and abilities each fall back on that NPC where its own are missing.
 * The constructor stores only the link and the NPC is looked up at each call, so familiars can be
 * built before the NPCs are loaded.
 */
#include "model/familiar/FamiliarBook.h"
#include "model/ability/AbilityBook.h"

#include <algorithm>

#include "model/assets/Asset.h"
#include "model/assets/AssetURL.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarStable.h"
#include "model/fusion/FusionBook.h"
#include "model/npc/NPCBook.h"
#include "model/utility/Saturated.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"

namespace {

// Null rows and a missing player count as not owned, so the counts are 0 while nobody is logged
// in.
bool owned(const Ref<FamiliarRef>& familiar) {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return familiar && familiar->obtainable && player && player->hasOwnedItem(*familiar);
}

}  // namespace

FamiliarRef::FamiliarRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_FAMILIAR, id, row),
      obtainable(row["obtainable"].flag(true)),
      intro(row["intro"].flag(true)),
      powerMult(row["powerMult"].real()),
      staminaMult(row["staminaMult"].real()),
      agilityMult(row["agilityMult"].real()),
      selectOffset(row["selectOffset"].point()),
      selectScale(row["selectScale"].real(1)),
      _displayRef(AssetDisplayRef::fromXML(row, AssetURL::FAMILIAR)),
      _bounds(row["bounds"].rectangle()),
      _npc(row["npc"].text()),
      _modifiers(GameModifier::parseXML(row)),
      _abilities(AbilityBook::lookupAbilities(row["abilities"].text())) {}

// The reference returned may lead into the NPC, so it relies on that row living on after the local
// npc is gone.
const GameModifiers& FamiliarRef::modifiers() const {
    const Ref<NPCRef> npc = _modifiers.empty() ? NPCBook::lookupLink(_npc) : nullptr;
    return npc ? npc->modifiers : _modifiers;
}

// Decided apart from the modifiers: a familiar can have bonuses of its own and still take the
// NPC's abilities.
const Abilities& FamiliarRef::abilities() const {
    const Ref<NPCRef> npc = _abilities.empty() ? NPCBook::lookupLink(_npc) : nullptr;
    return npc ? npc->abilities : _abilities;
}

bool FamiliarRef::getFusionVisible() const {
    const Ref<FusionRef> fusion = FusionBook::getResultFusion(*this);
    // What counts is having had the fusion item itself, not the familiar that it makes.
    return !fusion || me().hasOwnedItem(*fusion);
}

CharacterStats FamiliarRef::getStats(int total, int adjust) const {
    const double sum = powerMult + staminaMult + agilityMult;
    // The sum is a divisor below, so a familiar without shares gets empty stats.
    if (sum == 0)
        return {};
    // Without a login there is no stable to ask, and only adjust counts.
    const int boarded = (loggedIn() ? me().familiarStable()->getFamiliarQty(*this) : 0) + adjust;
    const double bonus = VariableBook::familiarStableBonus() * boarded;
    // The stable bonus is split in the ratio of the shares. With a total of 1000, shares of 0.2,
    // 0.2 and 0.1 and a bonus of 0.1, power gets 1000 * (0.2 + 0.4 * 0.1) = 240, stamina also 240
    // and agility 120.
    const auto stat = [&](double mult) { return Util::saturated(total * (mult + (mult / sum) * bonus)); };
    return {stat(powerMult), stat(staminaMult), stat(agilityMult)};
}

// Still null if neither the familiar nor its NPC has looks, so callers must check.
Ref<AssetDisplayRef> FamiliarRef::displayRef() const {
    const Ref<NPCRef> npc = _displayRef ? nullptr : NPCBook::lookupLink(_npc);
    return npc ? npc->displayRef : _displayRef;
}

std::optional<Rectangle> FamiliarRef::bounds() const {
    const Ref<NPCRef> npc = _bounds ? nullptr : NPCBook::lookupLink(_npc);
    return npc ? npc->bounds : _bounds;
}

Ref<Asset> FamiliarRef::getDisplayAsset(bool center, double scale) {
    const Ref<AssetDisplayRef> display = displayRef();
    return display ? display->getAsset(center, scale) : nullptr;
}

int FamiliarBook::getOwnedCount() {
    return int(std::ranges::count_if(rows(), owned));
}

int FamiliarBook::getOwnedFusionCount() {
    return int(std::ranges::count_if(rows(), [](const Ref<FamiliarRef>& familiar) {
        return owned(familiar) && FusionBook::getResultFusion(*familiar);
    }));
}

void FamiliarBook::preloadFamiliarAssets() {
    SaveState::Texts assets;
    // Going through displayRef() includes looks borrowed from an NPC; a familiar with none at all
    // is skipped.
    for (const Ref<FamiliarRef>& familiar : rows())
        if (const Ref<AssetDisplayRef> display = familiar && familiar->intro ? familiar->displayRef() : nullptr)
            assets.push_back(display->assetURL);
    saveState().setFamiliarAssets(assets);
}
