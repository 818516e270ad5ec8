// Offers the worlds of the list, one of them at the top: the last choice, else the recommended one. A choice is told by
// Event::SELECT.
#pragma once

#include "model/server/ServerRef.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class ServerSelectTile;

class ServerSelectWindow : public GameSpriteWindow {
public:
    ServerSelectWindow();

    // Nothing before the choice.
    const Ref<ServerRef>& selectedRef() const { return _selected; }

private:
    Ref<ServerSelectTile> createTile(const Ref<ServerRef>& server);
    void select(const Ref<ServerRef>& server);

    ListView& list = placeList({.rowHeight = 44});
    Ref<ServerRef> _selected;
};
