/*
 * Reads a dungeon's row and fetches its pictures on request. Music, footsteps and encounters are
 * looked up while the row is read, so their books have to be filled by then. Of the art only the
 * addresses are kept; the loader is asked anew at each call of an asset method.
 */
#include "model/dungeon/DungeonRef.h"

#include "model/assets/AssetLoader.h"
#include "model/assets/ClipAsset.h"
#include "model/assets/ImageAsset.h"
#include "model/encounter/EncounterBook.h"
#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"
#include "model/utility/Markup.h"

namespace {

std::vector<Ref<EncounterRef>> encountersOf(const XMLReader& row, std::string_view path) {
    std::vector<Ref<EncounterRef>> encounters;
    // Each element keeps its place, whatever the lookup returns, because getEnemy() goes by
    // position.
    for (const XMLReader& element : row.children(path))
        encounters.push_back(EncounterBook::lookupLink(element["encounter"].written));
    return encounters;
}

Ref<EncounterRef> bossOf(const XMLReader& row) {
    const std::vector<Ref<EncounterRef>> bosses = encountersOf(row, "boss");
    // Of several boss elements the last one counts; without any, the boss is null.
    return bosses.empty() ? nullptr : bosses.back();
}

}  // namespace

DungeonOverlayRef::DungeonOverlayRef(const XMLReader& row)
    : asset(AssetURL::of(AssetURL::DUNGEON_OVERLAY, row["asset"].written)),
      scroll(row["scroll"].point()),
      loadLocal(row["loadLocal"].flag(true)) {}

Ref<ImageAsset> DungeonOverlayRef::getAsset() const {
    return AssetLoader::getImageAsset(asset, {.loadLocal = loadLocal});
}

DungeonRef::DungeonRef(int id, const XMLReader& row)
    : id(id),
      link(row["link"].text()),
      music(MusicBook::lookupOr(row["music"], MusicRef::LINK_DUNGEON)),
      battleMusic(MusicBook::lookupOr(row["battleMusic"], MusicRef::LINK_BATTLE)),
      bossMusic(MusicBook::lookupOr(row["bossMusic"], MusicRef::LINK_BOSS)),
      colorUint(Util::colorUint(row["color"].written)),
      playRandom(row["playRandom"].flag(true)),
      pauseChildren(row["pauseChildren"].flag(true)),
      statMult(row["statMult"].real()),
      footstepsDefault(SoundBook::lookupPoolLink(row["footstepsDefault"].written)),
      overlays(row.list<DungeonOverlayRef>("overlays/overlay")),
      enemies(encountersOf(row, "enemies/enemy")),
      boss(bossOf(row)),
      _asset(AssetURL::of(AssetURL::DUNGEON, row["asset"].written)),
      _battleBG(AssetURL::of(AssetURL::BATTLE, row["battleBG"].written)),
      _loadLocal(row["loadLocal"].flag(true)) {}

DungeonRef::~DungeonRef() = default;

Ref<EncounterRef> DungeonRef::getEnemy(int enemyID) const {
    // The id is an index into enemies: with three of them, 0 to 2 are valid, and -1 or 3 gives
    // null.
    return enemyID >= 0 && enemyID < int(enemies.size()) ? enemies[enemyID] : nullptr;
}

Ref<ClipAsset> DungeonRef::getAsset(const std::string& definition) const {
    // All definitions come from the one address in _asset; the name picks the piece, which is
    // asked for without animation.
    return AssetLoader::getClipAsset(_asset, {.loadLocal = _loadLocal, .definition = definition, .animated = false});
}

Ref<Asset> DungeonRef::getBattleBGAsset(bool center, double scale) const {
    // The background has its own address but shares the _loadLocal flag with the dungeon's pieces.
    return AssetLoader::getAsset(_battleBG, {.center = center, .loadLocal = _loadLocal, .scale = scale});
}
