// Lists the worlds, with the last choice or else the recommended one at the top. Sends Event::SELECT for a choice.
#pragma once

#include "model/server/ServerRef.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class ServerSelectTile;

class ServerSelectWindow : public GameSpriteWindow {
public:
    ServerSelectWindow();

    // The chosen world; null before the choice.
    const Ref<ServerRef>& selectedRef() const { return _selected; }

private:
    Ref<ServerSelectTile> createTile(const Ref<ServerRef>& server);
    void select(const Ref<ServerRef>& server);

    ListView& list = placeList({.rowHeight = 44});
    Ref<ServerRef> _selected;
};
