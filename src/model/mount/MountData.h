// A mount that a character owns: its kind, its rank and its rolled values.
#pragma once

#include "model/character/CharacterStats.h"
#include "model/mount/MountRef.h"
#include "runtime/base/EventDispatcher.h"

// Sends Event::CHANGE.
class MountData : public EventDispatcher {
public:
    // The rolled values, and what follows from them.
    struct State {
        // How its strength is divided.
        MountStats shares{};
        // A bonus that was rolled twice counts twice.
        std::vector<Ref<RarityModifierRef>> modifiers = {};
        int rank = 0, rerolls = 0;
    };

    MountData(std::int64_t uid, const Ref<MountRef>& mountRef, const State& state);
    // Null for a record without a mount that exists.
    static Ref<MountData> fromMessage(const Message& message);

    const std::int64_t uid;
    const Ref<MountRef> mountRef;
    const State& state() const { return _state; }
    // Takes the values after a reroll or an upgrade. The object keeps its identity.
    void copyData(const MountData& other);

    // The stats for a character of the given tier.
    CharacterStats getStats(int tier) const;
    GameModifiers getGameModifiers() const;
    // What the next rank costs; null after the last.
    Ref<CraftUpgradeRef> getUpgradeRef() const;

private:
    State _state;
};
