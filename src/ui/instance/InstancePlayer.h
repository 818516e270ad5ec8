// A player in a shared room: the figure, its mount if shown, and for other players the name above it.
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
    // Sent when the cast bobber has landed.
    static constexpr EventType<Event> BOBBER_COMPLETE{"BOBBER_COMPLETE"};

    // Flipped, he looks to the left.
    InstancePlayer(Instance& instance, GridTile* tile, const Ref<CharacterData>& characterData, bool flipped,
                   const Ref<InstanceFishingData>& fishingData);
    ~InstancePlayer() override;

    const Ref<CharacterData>& characterData() const { return _characterData; }
    // Redraws the player from new data.
    void setCharacterData(const Ref<CharacterData>& characterData);
    // Whether this is the logged-in character.
    bool isMe() const;

    // The direction in which the player faces while fishing.
    void setFlipped(bool flipped);

    // Null while the player does not fish. With it he holds his rod.
    const Ref<InstanceFishingData>& fishingData() const { return _fishingData; }
    void setFishingData(const Ref<InstanceFishingData>& fishingData);
    // These move to the next fishing state. They do nothing for a player who is not fishing.
    void setFishingState(int state);
    void cast(int distance);
    void endFishing();
    // Null until the cast leaves the rod.
    InstanceFishingBobber* bobber() const { return _bobber.get(); }
    // Where the line begins, seen from his feet.
    Point getRodPosition() const;
    // Lets the caught item rise above the figure.
    void showItemObtained(const ItemRef& item);

    void loadAssets() override;
    // The own figure walks as fast as the character can now; the server tells the speed of the others.
    void setPath(const std::vector<GridTile*>& path) override;
    // The camera centres on the figure, not on its feet.
    Point getCameraPoint() const override;
    void clear() override;

private:
    void created() override;
    void onFigureLoaded();
    void loadCharacterData();
    bool rides() const;
    void updateMovementSpeedMult();

    // Enters a state at once, or through the animations that lead to it.
    void updateAnimation(bool tween);
    void onCast();
    void showBobber(double slope, double speed, bool tween);
    void clearBobber();
    void onObtainedLoaded();

    Ref<CharacterData> _characterData;
    bool _flipped;
    Ref<InstanceFishingData> _fishingData;
    Ref<InstanceFishingBobber> _bobber;
    // The icon of the catch while it is loading.
    Ref<Asset> _obtained;

    TextField& nameTxt = part<TextField>("nameTxt");
    Bitmap& ring = part<Bitmap>("ring");
};
