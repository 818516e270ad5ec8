// The tracks of music by their links.
#pragma once

#include "model/assets/AssetURL.h"
#include "model/audio/AudioBook.h"

class MusicRef : public AudioRef {
public:
    // The default tracks.
    static constexpr const char* LINK_BATTLE = "battle";
    static constexpr const char* LINK_BOSS = "boss";
    static constexpr const char* LINK_DUNGEON = "dungeon";
    static constexpr const char* LINK_VICTORY = "victory";

    MusicRef(int, const XMLReader& row) : AudioRef(AudioURL::MUSIC, row) {}
};

class MusicBook : public AudioBook<MusicRef, "music"> {
public:
    // The track that a row names, or else the usual one.
    static Ref<MusicRef> lookupOr(const XMLValue& link, std::string_view usual) {
        return lookup(link.exists() ? link.written : usual);
    }
};
