// The figure of a character, as every screen shows it: dressed, and on a mount if it has one. It plays its animations
// by name as any clip does.
//
//   addChild(make<CharacterDisplay>(CharacterLook{.gender = "F", .hairID = 4}, 3));
#pragma once

#include "model/character/CharacterLook.h"
#include "ui/assets/ClipAsset.h"

class CharacterPuppet;
class ImageAsset;

// It is loaded when all that it wears is there. A mount may come later; with it, Event::COMPLETE is sent again.
class CharacterDisplay : public ClipAsset {
public:
    // The figure stays as it looks now: another look needs another figure.
    explicit CharacterDisplay(const CharacterLook& look, double scale = 3);
    ~CharacterDisplay() override;

    // As it was made, whichever way it looks.
    double scale() const { return _scale; }
    // Nothing for a figure on foot.
    ClipAsset* mount() const { return _mount.get(); }
    // The art of the weapon and of the pet, or nothing.
    Asset* mainhandAsset() const;
    Asset* petAsset() const;

    bool goToLabel(const std::string& label, bool play = false) override;
    void goToFrame(int frame, bool play = false) override;
    void setFrame(int frame) override;
    std::string getCurrentLabel() const override;
    // Who rides stands still while the mount walks.
    bool playAnimation(const std::string& label, bool loop = true, double speed = 1, const std::string& endLabel = {},
                       bool randomFrame = false) override;
    void stopAnimation() override;
    const std::string& label() const override;
    // Of the mount alone. False for a figure without, and while the mount does it already.
    bool playSubAnimation(const std::string& label, bool loop = true, double speed = 1,
                          const std::string& endLabel = {}, bool randomFrame = false) override;
    void stopSubAnimation() override;

    // Blinking and the like.
    void stopOverlays();
    // For a weapon that is thrown.
    void setEquipmentVisibility(const EquipmentRef& item, bool visible);

    // A square of 24 pixels with the upper half of the figure, drawn as soon as it is loaded. That uses up the figure.
    Ref<ImageAsset> convertToIcon(bool center = true, double scale = 1);
    // Becomes one picture of the figure at rest as soon as it is loaded. Nothing moves after that.
    void convertToStillframe();

    void clear() override;

private:
    class Icon;

    void created() override;
    void rest();
    void onCharacterLoaded();
    void onMountLoaded();
    void onStill();
    template <class E>
    void pass(const E& event);

    const double _scale;
    const Ref<CharacterPuppet> _character;
    Ref<ClipAsset> _mount;
    bool _subanimating = false;
};
