// A player in a shared room, the own one or another: his figure, on his mount if he shows it, and the others' names
// above it.
#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "ui/grid/GridObject.h"

class CharacterData;
class Instance;

class InstancePlayer : public GridObject {
public:
    // Flipped, he looks to the left.
    InstancePlayer(Instance& instance, GridTile* tile, const Ref<CharacterData>& characterData, bool flipped);
    ~InstancePlayer() override;

    const CharacterData& characterData() const { return *_characterData; }
    // Shows the player as he is from now on.
    void setCharacterData(const Ref<CharacterData>& characterData);
    // Whether it is the one who plays here.
    bool isMe() const;

    void loadAssets() override;
    // The own figure walks as fast as the character can now; the server tells the speed of the others.
    void setPath(const std::vector<GridTile*>& path) override;

private:
    void created() override;
    void loadCharacterData();
    void updateMovementSpeedMult();

    Ref<CharacterData> _characterData;
    bool _flipped;

    TextField& nameTxt = part<TextField>("nameTxt");
    Bitmap& ring = part<Bitmap>("ring");
};
