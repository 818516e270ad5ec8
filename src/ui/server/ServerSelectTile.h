// A world that can be chosen.
#pragma once

#include "model/server/ServerRef.h"
#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

// Pairs a clickable tile with the one server it was made for, a reference fixed at construction.
class ServerSelectTile : public ClickTile {
public:
    explicit ServerSelectTile(const Ref<ServerRef>& server);

    const Ref<ServerRef> serverRef;

private:
    TextField& nameTxt = part<TextField>("nameTxt");
};
