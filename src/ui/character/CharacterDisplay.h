// The figure of a character: dressed, and on its mount if it has one. It plays animations by name, like any clip.
//
//   addChild(make<CharacterDisplay>(CharacterLook{.gender = "F", .hairID = 4}, 3));
#pragma once

#include "model/assets/ClipAsset.h"
#include "model/character/CharacterLook.h"

class CharacterPuppet;
class ImageAsset;

// It is loaded when the mount and all that it wears are there.
class CharacterDisplay : public ClipAsset {
public:
    // The look is fixed at construction; a changed look needs a new figure.
    explicit CharacterDisplay(const CharacterLook& look, double scale = 3);
    ~CharacterDisplay() override;

    // The scale given at construction, regardless of the facing.
    double scale() const { return _scale; }
    // Null for a figure on foot.
    ClipAsset* mount() const { return _mount.get(); }
    // The art of the weapon and of the pet, or null.
    Asset* mainhandAsset() const;
    Asset* petAsset() const;

    bool goToLabel(const std::string& label, bool play = false) override;
    void goToFrame(int frame, bool play = false) override;
    void setFrame(int frame) override;
    std::string getCurrentLabel() const override;
    // A rider stands still while the mount walks.
    bool playAnimation(const std::string& label, bool loop = true, double speed = 1,
                       const std::string& endLabel = {}) override;
    void stopAnimation() override;
    const std::string& label() const override;
    // Plays an animation on the mount only. Returns false without a mount, or if it is playing already.
    bool playSubAnimation(const std::string& label, bool loop = true, double speed = 1,
                          const std::string& endLabel = {}) override;
    void stopSubAnimation() override;

    // Blinking and the like.
    void stopOverlays();
    // For a weapon that is thrown.
    void setEquipmentVisibility(const EquipmentRef& item, bool visible);

    // A 24-pixel portrait of the figure's upper half, drawn once it has loaded. The figure cannot be used afterwards.
    Ref<ImageAsset> convertToIcon(bool center = true, double scale = 1);
    // Becomes one picture of the figure at rest as soon as it is loaded. Nothing moves after that.
    void convertToStillframe();

    void clear() override;

private:
    class Icon;

    void created() override;
    void rest();
    void checkLoaded();
    void onMountLoaded();
    void onStill();
    template <class E>
    void pass(const E& event);

    const double _scale;
    const Ref<CharacterPuppet> _character;
    Ref<ClipAsset> _mount;
    bool _subanimating = false;
};
