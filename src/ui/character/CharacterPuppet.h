// The figure of a character on foot: a packaged clip with the body in its parts, over which the art of what it wears is
// laid. A CharacterDisplay has one; nobody else needs it.
#pragma once

#include "ui/assets/ClipAsset.h"

class EquipmentRef;
class LoadingTile;
struct CharacterLook;
struct EquipmentAssetRef;

// It stays as it was dressed. While some of the art is still to come, a turning ring stands in its place.
class CharacterPuppet : public ClipAsset {
public:
    explicit CharacterPuppet(const CharacterLook& look);
    ~CharacterPuppet() override;

    // The art of the weapon and of the pet, nothing for a figure without: projectiles and fishing lines begin there.
    Asset* mainhandAsset() const { return _mainhandAsset.get(); }
    Asset* petAsset() const { return _petAsset.get(); }

    // Ends what moves by itself: the eyelids.
    void stopOverlays();
    // For a weapon that is thrown.
    void setEquipmentVisibility(const EquipmentRef& item, bool visible);
    // Takes away what a rider does not show: the shadow and the far foot.
    void ride();

    void clear() override;

private:
    void created() override;
    void setBody(const CharacterLook& look);
    void wear(EquipmentRef& item, const EquipmentAssetRef& piece, Sprite& part);
    void onPieceLoaded();
    void setLoading(bool loading);
    void finish();
    void flatten(Clip& part);

    Ref<Clip> _eyelids;
    Ref<Asset> _mainhandAsset, _petAsset;
    Ref<LoadingTile> _loadingTile;
    // Pieces of art that are still to come.
    int _missing = 0;
};
