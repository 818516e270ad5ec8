// One member of the player's party during a run: its face, its health, shield and meter, and whether a potion would
// help. The origin is the centre of the frame.
#pragma once

#include "ui/game/GameSprite.h"

class Asset;
class DungeonEntity;

class DungeonEntityTile : public GameSprite {
public:
    explicit DungeonEntityTile(const Ref<DungeonEntity>& entity);
    ~DungeonEntityTile() override;

    const Ref<DungeonEntity> entity;
    Sprite& contents = part<Sprite>("contents");
    // Takes the presses.
    DisplayObject& frame = contents.part<DisplayObject>("frame");

private:
    void update() override;
    void updateDisplay();
    void onPictureLoaded();

    Ref<Asset> _picture;

    Sprite& pictureHolder = contents.part<Sprite>("picture");
    Clip& consumableMark = contents.part<Clip>("consumableMark");
};
