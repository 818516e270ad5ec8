// One of the mounts that a character owns: its kind, its rank, and what the server has drawn for it.
#pragma once

#include "model/character/CharacterStats.h"
#include "model/mount/MountRef.h"
#include "runtime/base/EventDispatcher.h"

// Sends Event::CHANGE.
class MountData : public EventDispatcher {
public:
    // What is drawn, and what is made of it.
    struct State {
        // How its strength is divided.
        MountStats shares{};
        // One that is drawn twice counts twice.
        std::vector<Ref<RarityModifierRef>> modifiers = {};
        int rank = 0, rerolls = 0;
    };

    MountData(std::int64_t uid, const Ref<MountRef>& mountRef, const State& state);
    // Nothing for a record without a mount that exists.
    static Ref<MountData> fromMessage(const Message& message);

    const std::int64_t uid;
    const Ref<MountRef> mountRef;
    const State& state() const { return _state; }
    // As after another draw or a new rank. The mount stays the one that it is.
    void copyData(const MountData& other);

    // For a character who has come so far.
    CharacterStats getStats(int tier) const;
    GameModifiers getGameModifiers() const;
    // What the next rank costs; nothing after the last.
    Ref<CraftUpgradeRef> getUpgradeRef() const;

private:
    State _state;
};
