/*
 * Offers a tile for each server in ServerBook, plus a glowing extra tile for the suggested one.
 * Both kinds come from createTile(), so a press on either ends in select(). That stores the server
 * before the window's own SELECT goes out, because listeners read it through selectedRef().
 */
#include "ui/server/ServerSelectWindow.h"

#include "com/harrowfen/AndroidIAB.h"
#include "model/platform/AppInfo.h"
#include "model/server/ServerBook.h"
#include "model/utility/SaveState.h"
#include "ui/display/DisplayEffects.h"
#include "ui/server/ServerSelectTile.h"

ServerSelectWindow::ServerSelectWindow() : GameSpriteWindow("server/ServerSelectWindow") {
    const int last = saveState().serverID();
    // A saved ID of 0 or less counts as no earlier choice.
    if (Ref<ServerRef> first = last > 0 ? ServerBook::lookup(last) : ServerBook::getRecommendedServer())
        Util::glow(&place("placeholderServer", createTile(first)));
    std::vector<Ref<ServerSelectTile>> tiles;
    for (const Ref<ServerRef>& server : ServerBook::rows())
        tiles.push_back(createTile(server));
    list.setTiles(tiles);
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        listenForBack(&AndroidIAB::androidIAB(), &AndroidIAB::exitGame);
}

Ref<ServerSelectTile> ServerSelectWindow::createTile(const Ref<ServerRef>& server) {
    auto tile = make<ServerSelectTile>(server);
    tile->on(Event::SELECT, this, [=, this] { select(server); });
    return tile;
}

void ServerSelectWindow::select(const Ref<ServerRef>& server) {
    _selected = server;
    scrollOut();
    dispatchEvent(Event::SELECT);
}
