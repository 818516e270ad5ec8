// What a dungeon is made of: its art, its music, its enemies and its boss.
#pragma once

#include "model/xml/XMLReader.h"
#include "runtime/display/Color.h"

class Asset;
class ClipAsset;
class EncounterRef;
class ImageAsset;
class MusicRef;
class SoundPoolRef;

// A picture that is repeated over the whole dungeon, and drifts.
struct DungeonOverlayRef {
    explicit DungeonOverlayRef(const XMLReader& row);

    Ref<ImageAsset> getAsset() const;

    std::string asset;
    // In pixels of the grid for each frame.
    Point scroll;
    bool loadLocal;
};

class DungeonRef : public Object {
public:
    DungeonRef(int id, const XMLReader& row);
    ~DungeonRef() override;

    const int id;
    const std::string link;
    // Each is null when its link names no track.
    const Ref<MusicRef> music, battleMusic, bossMusic;
    // The colour of the background and the fog.
    const Color colorUint;
    // Whether the animations of the rooms begin at any frame, and whether they stop in rooms that are out of sight.
    const bool playRandom, pauseChildren;
    const double statMult;
    const Ref<SoundPoolRef> footstepsDefault;
    const std::vector<DungeonOverlayRef> overlays;
    // The encounters of the enemies by their ids, and that of the boss. Null where a link names none.
    const std::vector<Ref<EncounterRef>> enemies;
    const Ref<EncounterRef> boss;

    // Null for an unknown id.
    Ref<EncounterRef> getEnemy(int enemyID) const;
    // One piece of the room art, or all of it, with its animations stopped.
    Ref<ClipAsset> getAsset(const std::string& definition = {}) const;
    Ref<Asset> getBattleBGAsset(bool center = false, double scale = 1) const;

private:
    const std::string _asset, _battleBG;
    const bool _loadLocal;
};
