// A sound, and a pool of sounds from which a random one is played.
#pragma once

#include <vector>

#include "model/assets/AssetURL.h"
#include "model/audio/AudioRef.h"

// A sound as its row describes it. The constants are links for SoundBook::lookup, so each has to
// equal the link of a sound in the data.
class SoundRef : public AudioRef {
public:
    // The links that the program itself plays.
    static constexpr const char* BUTTON_CLICK = "buttonclick";
    static constexpr const char* SCROLL_IN = "scrollin";
    static constexpr const char* SCROLL_OUT = "scrollout";
    static constexpr const char* CLICK_INDICATOR = "clickindicator";
    static constexpr const char* ENCOUNTER = "encounter";
    static constexpr const char* TREASURE = "treasure";
    static constexpr const char* SHRINE = "shrine";
    static constexpr const char* HEAL = "heal";
    static constexpr const char* CRITICAL = "critical";
    static constexpr const char* BLOCK = "block";
    static constexpr const char* EVADE = "evade";
    static constexpr const char* SHEEN = "sheen";
    static constexpr const char* GOLD = "gold";
    static constexpr const char* CREDITS = "credits";
    static constexpr const char* PURCHASE = "purchase";
    static constexpr const char* BATTLE_TRANSITION = "battletransition";
    static constexpr const char* VICTORY = "victory";
    static constexpr const char* VICTORY_SWORD = "victorysword";
    static constexpr const char* VICTORY_SHIELD = "victoryshield";
    static constexpr const char* MESSAGE = "message";
    static constexpr const char* MESSAGE_PRIVATE = "messageprivate";
    static constexpr const char* MESSAGE_GUILD = "messageguild";
    static constexpr const char* LEVEL_UP = "levelup";
    static constexpr const char* UPGRADE_ITEM = "upgradeitem";
    static constexpr const char* UPGRADE_STAT = "upgradestat";
    static constexpr const char* EXCHANGE = "exchange";
    static constexpr const char* EQUIP = "equip";
    static constexpr const char* UNEQUIP = "unequip";
    static constexpr const char* FAMILIAR_SUCCESS = "familiarsuccess";
    static constexpr const char* FAMILIAR_FAIL = "familiarfail";
    static constexpr const char* FAMILIAR_DECLINE = "familiardecline";
    static constexpr const char* DUNGEON_ENTER = "dungeonenter";
    static constexpr const char* DUNGEON_COMPLETE = "dungeoncomplete";
    static constexpr const char* FUSION = "fusion";

    // The unnamed number is not used; it gives the constructor the same parameters as that of
    // SoundPoolRef. A row without musicVolume gets the factor 1, which leaves the music as loud as
    // it was.
    SoundRef(int, const XMLReader& row) : AudioRef(AudioURL::SOUND, row), musicVolume(row["musicVolume"].real(1)) {}

    // The factor on the music's volume while the sound plays.
    const double musicVolume;
};

// A choice of sounds under one id and one link. It holds the resolved sounds and not their links,
// so a draw needs no further lookup.
class SoundPoolRef : public Object {
public:
    // The link of a pool and not of a sound, so it belongs with SoundBook::lookupPoolLink.
    static constexpr const char* DAMAGE = "damage";

    // Resolves the links at once, so the sounds must be loaded before a pool is made. The list
    // keeps one entry for each link, in the row's order: the links a, a, b give three entries, two
    // of them for a.
    SoundPoolRef(int id, const XMLReader& row);

    // The key for SoundBook::lookupPool, while the link below is the key for lookupPoolLink.
    const int id;
    const std::string link;
    // Null for an unknown link; if that is drawn, nothing is heard.
    const std::vector<Ref<SoundRef>> sounds;

    // Draws anew on each call, so the same sound can come twice running. The result is null if the
    // pool is empty, and also if the entry drawn is null.
    Ref<SoundRef> getRandomSound() const;
};
