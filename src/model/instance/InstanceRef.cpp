/*
 * Reads a room from its row and answers questions about single tiles. Walkability and footsteps
 * are strings with one sign per tile, indexed by tile id, while spawns and offsets hold just the
 * tiles that the row lists. A tile without an entry gets a default, so the strings may be shorter
 * than the room.
 */
#include "model/instance/InstanceRef.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/book/TypeNames.h"
#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"

namespace {

constexpr TypeName TYPES[] = {{"town", InstanceRef::INSTANCE_TYPE_TOWN},
                              {"guild", InstanceRef::INSTANCE_TYPE_GUILD},
                              {"fishing", InstanceRef::INSTANCE_TYPE_FISHING}};

// The limit for complete(): 400 by 250 tiles still pass.
constexpr double MAX_TILES = 100'000;

// A missing list stands for tile 0 alone. A room without `spawns` thus has its spawn there, and an
// offset without `tiles` applies to it.
std::vector<int> tilesOf(const XMLValue& list) {
    return list.exists() ? list.integers() : std::vector<int>{0};
}

bool within(int tileID, const std::string& signs) {
    return tileID >= 0 && tileID < int(signs.size());
}

}  // namespace

int InstanceRef::getInstanceType(std::string_view word) {
    return typeNumber(TYPES, word);
}

InstanceRef::InstanceRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(getInstanceType(row["type"].written)),
      size(row["size"].integer()),
      width(row["width"].integer()),
      height(row["height"].integer()),
      footstepsDefault(SoundBook::lookupPool(row["footstepsDefault"].integer())),
      _asset(AssetURL::INSTANCE + row["asset"].text()),
      _music(row["music"].text()),
      _walkable(row["walkable"].text()),
      _footsteps(row["footsteps"].text()) {
    const std::vector<int> spawns = tilesOf(row["spawns"]);
    _spawns = {spawns.begin(), spawns.end()};
    // try_emplace keeps the first entry: if two offsets list tile 7, the earlier one counts.
    for (const XMLReader& offset : row.children("offsets/offset"))
        for (int tile : tilesOf(offset["tiles"]))
            _offsets.try_emplace(tile, offset["x"].integer(), offset["y"].integer());
    _objects.read(row.children("objects/object"));
}

// The test of size comes first, as it guards the divisions. They are done in double, so large
// rooms can't overflow an int: with size 50, a room of 1000 by 600 has 20 * 600 / 50 = 240 tiles.
bool InstanceRef::complete() const {
    return size > 0 && width >= size && height >= size && double(width) / size * height / size <= MAX_TILES;
}

// Only the sign '0' leaves a tile free. With "01", tile 1 is blocked, while tile 2 lies past the
// end and is walkable.
bool InstanceRef::getWalkable(int tileID) const {
    return !within(tileID, _walkable) || _walkable[tileID] == '0';
}

// One sign is parsed as the pool's id: with "02", tile 1 asks for pool 2. If there is no such
// pool, the default sounds.
Ref<SoundPoolRef> InstanceRef::getFootstep(int tileID) const {
    const Ref<SoundPoolRef> own =
        within(tileID, _footsteps) ? SoundBook::lookupPool(Util::parseInteger({&_footsteps[tileID], 1})) : nullptr;
    return own ? own : footstepsDefault;
}

Point InstanceRef::getTileOffset(int tileID) const {
    const auto found = _offsets.find(tileID);
    return found == _offsets.end() ? Point() : found->second;
}

Ref<Asset> InstanceRef::getAsset(bool center, double scale) const {
    return AssetLoader::getAsset(_asset, {.center = center, .loadLocal = loadLocal, .scale = scale});
}

Ref<MusicRef> InstanceRef::getMusicRef() const {
    return MusicBook::lookup(_music);
}
