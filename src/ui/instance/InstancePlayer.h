// A player in a shared room, the own one or another: his figure, on his mount if he shows it, and the others' names
// above it.
#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "ui/grid/GridObject.h"

class CharacterData;
class Instance;
class InstanceFishingBobber;
class ItemRef;
struct InstanceFishingData;

class InstancePlayer : public GridObject {
public:
    // The float that he has cast has come down.
    static constexpr EventType<Event> BOBBER_COMPLETE{"BOBBER_COMPLETE"};

    // Flipped, he looks to the left.
    InstancePlayer(Instance& instance, GridTile* tile, const Ref<CharacterData>& characterData, bool flipped,
                   const Ref<InstanceFishingData>& fishingData);
    ~InstancePlayer() override;

    const CharacterData& characterData() const { return *_characterData; }
    const Ref<CharacterData>& profile() const { return _characterData; }
    // Shows the player as he is from now on.
    void setCharacterData(const Ref<CharacterData>& characterData);
    // Whether it is the one who plays here.
    bool isMe() const;

    // Who stands still looks that way when he fishes.
    void setFlipped(bool flipped);

    // Nothing while the player does not fish. With it he holds his rod.
    const Ref<InstanceFishingData>& fishingData() const { return _fishingData; }
    void setFishingData(const Ref<InstanceFishingData>& fishingData);
    // These go on to the next thing that a fishing player does. Who does not fish does nothing.
    void setFishingState(int state);
    void cast(int distance);
    void endFishing();
    // Null until the cast leaves the rod.
    InstanceFishingBobber* bobber() const { return _bobber.get(); }
    // Where the line begins, seen from his feet.
    Point getRodPosition() const;
    // Lets what he has caught rise above him.
    void showItemObtained(const ItemRef& item);

    void loadAssets() override;
    // The own figure walks as fast as the character can now; the server tells the speed of the others.
    void setPath(const std::vector<GridTile*>& path) override;
    // The figure is in the middle, not its feet.
    Point getCameraPoint() const override;
    void clear() override;

private:
    void created() override;
    void onFigureLoaded();
    void loadCharacterData();
    bool rides() const;
    void updateMovementSpeedMult();

    // At once, or with all that leads to it.
    void updateAnimation(bool tween);
    void onCast();
    void showBobber(double slope, double speed, bool tween);
    void clearBobber();
    void onObtainedLoaded();

    Ref<CharacterData> _characterData;
    bool _flipped;
    Ref<InstanceFishingData> _fishingData;
    Ref<InstanceFishingBobber> _bobber;
    // The picture of what he has caught, until it comes.
    Ref<Asset> _obtained;

    TextField& nameTxt = part<TextField>("nameTxt");
    Bitmap& ring = part<Bitmap>("ring");
};
