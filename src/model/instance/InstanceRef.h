// A room that players share: its tiles, its ground and what stands there.
#pragma once

#include <map>
#include <set>

#include "model/book/Table.h"
#include "model/instance/InstanceObjectRef.h"

class MusicRef;
class SoundPoolRef;

class InstanceRef : public BaseRef {
public:
    enum InstanceType { INSTANCE_TYPE_TOWN = 1, INSTANCE_TYPE_GUILD, INSTANCE_TYPE_FISHING };
    // 0 for a word that is none of them.
    static int getInstanceType(std::string_view word);

    InstanceRef(int id, const XMLReader& row);
    // Whether it has tiles, and not too many.
    bool complete() const;

    const int type;
    // The size of a tile and of the room, in pixels.
    const int size, width, height;
    // How steps sound where a tile says nothing else.
    const Ref<SoundPoolRef> footstepsDefault;

    bool getWalkable(int tileID) const;
    bool getSpawn(int tileID) const { return _spawns.contains(tileID); }
    Ref<SoundPoolRef> getFootstep(int tileID) const;
    // From the middle of the tile to where figures stand on it.
    Point getTileOffset(int tileID) const;

    std::vector<Ref<InstanceObjectRef>> objects() const { return _objects.rows(); }
    // In any case; null for an unknown link.
    Ref<InstanceObjectRef> getObjectByLink(std::string_view link) const { return _objects.lookup(link); }

    // The ground, a new one each time.
    Ref<Asset> getAsset(bool center = false, double scale = 1) const;
    Ref<MusicRef> getMusicRef() const;

private:
    const std::string _asset, _music;
    // A sign for each tile, as far as they go.
    const std::string _walkable, _footsteps;
    std::set<int> _spawns;
    std::map<int, Point> _offsets;
    Table<InstanceObjectRef, BY_POSITION> _objects;
};
