#include "ui/server/ServerSelectWindow.h"

#include "com/harrowfen/AndroidIAB.h"
#include "model/platform/AppInfo.h"
#include "model/server/ServerBook.h"
#include "model/utility/SaveState.h"
#include "ui/display/DisplayEffects.h"
#include "ui/server/ServerSelectTile.h"
#include "ui/utility/ListView.h"

ServerSelectWindow::ServerSelectWindow()
    : GameSpriteWindow("server/ServerSelectWindow"),
      _list(make<ListView>(part<DisplayObject>("placeholderPanel"), part<DisplayObject>("placeholderScrollbar"))) {}

void ServerSelectWindow::created() {
    GameSpriteWindow::created();
    const int last = saveState().serverID();
    if (Ref<ServerRef> first = last > 0 ? ServerBook::lookup(last) : ServerBook::getRecommendedServer()) {
        Ref<ServerSelectTile> tile = createTile(first);
        const auto& place = part<DisplayObject>("placeholderServer");
        tile->setPosition(place.x(), place.y());
        addChild(tile);
        Util::glow(tile.get());
    }
    std::vector<Ref<ServerSelectTile>> tiles;
    for (const Ref<ServerRef>& server : ServerBook::rows())
        tiles.push_back(createTile(server));
    _list->stackTiles(tiles);
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        listenForBack(&AndroidIAB::androidIAB(), &AndroidIAB::exitGame);
}

Ref<ServerSelectTile> ServerSelectWindow::createTile(const Ref<ServerRef>& server) {
    auto tile = make<ServerSelectTile>(server);
    tile->addEventListener(Event::SELECT, this, &ServerSelectWindow::onSelect);
    return tile;
}

void ServerSelectWindow::onSelect(const Event& event) {
    _selected = static_cast<ServerSelectTile*>(event.currentTarget())->serverRef;
    scrollOut();
    dispatchEvent(Event::SELECT);
}
