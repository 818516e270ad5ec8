/*
 * Shows a server's name on a tile that can be pressed, with a highlight if the server is
 * recommended.
 */
#include "ui/server/ServerSelectTile.h"

#include "ui/display/TextFields.h"

ServerSelectTile::ServerSelectTile(const Ref<ServerRef>& server)
    : ClickTile("server/ServerSelectTile"),
      serverRef(server) {
    part<DisplayObject>("highlight").setVisible(server->recommended);
    nameTxt.setHtmlText(server->name());
    // Must follow the new text, which it is to fit.
    Util::resizeText(nameTxt);
}
