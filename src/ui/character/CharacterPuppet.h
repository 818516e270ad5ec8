// The figure of a character on foot: a packaged clip of body parts with the equipment's art laid over them. Used only
// by CharacterDisplay.
#pragma once

#include "model/assets/ClipAsset.h"

class EquipmentRef;
class LoadingTile;
struct CharacterLook;
struct EquipmentAssetRef;

// The look is fixed at construction. A spinner stands in while some of the art is still loading.
class CharacterPuppet : public ClipAsset {
public:
    explicit CharacterPuppet(const CharacterLook& look);
    ~CharacterPuppet() override;

    // The art of the weapon and of the pet, null for a figure without: projectiles and fishing lines begin there.
    Asset* mainhandAsset() const { return _mainhandAsset.get(); }
    Asset* petAsset() const { return _petAsset.get(); }

    // Stops the blinking.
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
    // The number of art pieces still loading.
    int _missing = 0;
};
