// What the windows of a locked treasure, a merchant and an advert share: the object's picture, a main button, and the
// way to decline. Closing one sends nothing.
#pragma once

#include "ui/dialog/Loading.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/game/GameSpriteWindow.h"

class Asset;

class DungeonObjectWindow : public GameSpriteWindow {
public:
    ~DungeonObjectWindow() override;

    const Ref<DungeonObject> object;

    // The server has answered.
    void endWait() { _loading.stop(); }
    // Lets the auto-pilot go on, unless the loot is still being shown.
    void remove() override;

protected:
    // The layout includes dungeon/ObjectFrame, and adds "actionBtn".
    DungeonObjectWindow(const std::string& layout, Dungeon& dungeon, DungeonObject& object);

    // The main button, and the forward key.
    virtual void act() = 0;
    virtual void decline();
    // With `loading`, the loading window stands until the server answers.
    void activate(DungeonOffer offer, bool wait, bool loading);

private:
    void onPictureLoaded();

    Loading _loading;
    const Weak<Dungeon> _dungeon;
    const Ref<Asset> _picture;
};
