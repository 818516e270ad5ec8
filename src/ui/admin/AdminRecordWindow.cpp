/*
 * Holds what record windows share: a refresh button that runs the subclass's doRefresh, and
 * showRecord, which replaces the name and tiles and scrolls up.
 */
#include "ui/admin/AdminRecordWindow.h"

#include "model/utility/Markup.h"
#include "ui/character/CharacterInfoTile.h"
#include "ui/utility/ListView.h"

AdminRecordWindow::AdminRecordWindow(const std::string& layout) : AdminToolWindow(layout), list(placeList({})) {
    onPress("refreshBtn", &AdminRecordWindow::doRefresh);
}

void AdminRecordWindow::showRecord(const std::string& name, const RecordPage& page) {
    showText("nameTxt", Util::verbatim(name));
    list.stackTiles(CharacterInfoTile::makeAll(page));
    list.scrollToTop();
}
