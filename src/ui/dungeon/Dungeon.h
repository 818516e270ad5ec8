// The scene of a dungeon run: a grid of rooms under fog, the parties that walk it, and the tiles of the player's party.
// DungeonMovement steers the party, DungeonContact handles what it meets, DungeonExtension talks to the server, and
// DungeonProgress does what the server tells.
#pragma once

#include "model/dungeon/DungeonPlan.h"
#include "ui/dungeon/DungeonSizes.h"
#include "ui/grid/Grid.h"

class ClipAsset;
class DungeonContact;
class DungeonExtension;
class DungeonMovement;
class DungeonNode;
class DungeonOverlay;
class DungeonPartyTiles;
class DungeonPlayer;
class DungeonProgress;
class DungeonRef;
class DungeonReport;
class LoadingOverlay;
class ZoneNodeDifficultyRef;

// Sends Event::COMPLETE when the server has confirmed that the player has left.
class Dungeon : public Grid {
public:
    enum Type { TYPE_NONE, TYPE_ZONE, TYPE_RAID, TYPE_RIFT, TYPE_GVE };
    // After this time, art that could not be had is asked for again.
    static constexpr double ART_RETRY_SECONDS = 5;

    // Null for a message that names an unknown dungeon, or has no party that stands in a room.
    static Ref<Dungeon> fromMessage(const Message& message);
    Dungeon(const Message& message, const Ref<DungeonRef>& dungeonRef, DungeonPlan plan);
    ~Dungeon() override;

    const Ref<DungeonRef> dungeonRef;
    const int type;
    // The entry of a zone run; null for the other types, and for an entry that the tables lack.
    const Ref<ZoneNodeDifficultyRef> zoneEntry;
    const DungeonPlan plan;
    const Ref<DungeonExtension> extension;
    const Ref<DungeonMovement> movement;
    const Ref<DungeonContact> contact;
    const Ref<DungeonProgress> progress;
    const Ref<DungeonReport> report;

    // The whole art, which the transition waits for.
    const Ref<ClipAsset>& asset() const { return _asset; }
    // For developers: fetches the art anew.
    void reloadAssets();

    // Row by row; within a row in the order of the message.
    const std::vector<Ref<DungeonNode>>& nodes() const { return _nodes; }
    // These give null for a cell without a room.
    DungeonNode* getNode(int row, int column) const;
    DungeonNode* getNode(const DungeonRoomData& room) const { return getNode(room.row, room.column); }
    DungeonNode* getNodeByPoint(Point point) const;
    DungeonNode* getPartyNode() const;

    // The player's party; the first one if none is his.
    DungeonPlayer& party() const { return *_party; }
    DungeonPartyTiles& partyTiles() const { return *_partyTiles; }
    DungeonPlayer* getPlayer(int charID) const;
    void removePlayer(int charID);

    // Whether no enemy is left, and nothing else to do outside the party's own room.
    bool isCleared() const;
    // Shows the first step of the guide, or else lets the auto-pilot begin.
    void checkTutorial();
    // Locks the exit and the party's tiles while the run waits for the server or is paused.
    void checkObjects();

    // A battle begins: the run holds the room's messages until it is over.
    void pauseForBattle();
    // The battle's closing transition has ended.
    void resumeAfterBattle();

    void clear() override;

private:
    void created() override;
    void createNodes(const Message& message);
    void createParties(const Message& message);
    void loadArt();
    void onArtLoaded();
    void onFirstShown();
    void onFrame();
    void fitScreen();
    void confirmExit();

    // Until the scene is built from it.
    Message _entry;
    Ref<ClipAsset> _asset;
    std::vector<Ref<DungeonNode>> _nodes;
    std::map<const DungeonRoomData*, DungeonNode*> _nodesByRoom;
    std::vector<Ref<DungeonPlayer>> _players;
    Ref<DungeonPlayer> _party;
    Ref<DungeonPartyTiles> _partyTiles;
    std::vector<Ref<DungeonOverlay>> _overlays;
    Ref<LoadingOverlay> _loadingOverlay;

    DisplayObject& exitBtn = part<DisplayObject>("exitBtn");
};
