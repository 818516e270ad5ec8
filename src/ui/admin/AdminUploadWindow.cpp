/*
 * Gathers table files as tiles and uploads them together. The add button opens a file dialog,
 * whose choice goes to addFile; that reads the file within the room that is left and appends a
 * tile. After each change of the tiles, update hands them to the list anew. The upload sends the
 * name and text of each tile, and the window leaves once the server has accepted them.
 */
#include "ui/admin/AdminUploadWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/admin/TableFile.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "runtime/platform/Application.h"
#include "ui/dialog/Dialogs.h"

namespace {

// The limit for all tables together. They travel in one message, and one that is too large would end the connection.
constexpr std::size_t MAX_UPLOAD_SIZE = Message::MAX_SIZE / 4 * 3;

}  // namespace

AdminUploadTile::AdminUploadTile(const std::string& name, std::string xml)
    : GameSpriteContainer("admin/AdminUploadTile"),
      xmlName(name),
      xmlData(std::move(xml)) {
    showText("nameTxt", Util::verbatim(name));
    part<DisplayObject>("removeBtn").on(MouseEvent::CLICK, this, [this] { dispatchEvent(Event::SELECT); });
}

AdminUploadWindow::AdminUploadWindow() : AdminToolWindow("admin/AdminUploadWindow") {
    onPress("addBtn", &AdminUploadWindow::onAdd);
    onPress("uploadBtn", &AdminUploadWindow::onUpload);
    update();
}

void AdminUploadWindow::update() {
    list.setTiles(_tiles);
    list.scrollToTop();
}

void AdminUploadWindow::onAdd() {
    _pendingFileRef = make<Object>();
    Application::current().chooseFileToOpen("*.xml", "*.xml", _pendingFileRef.get(),
                                            [this](const std::filesystem::path& path) { addFile(path); });
}

void AdminUploadWindow::addFile(const std::filesystem::path& path) {
    // What the listed tables leave of the common limit: after two of 2000 and 3000 bytes, the next
    // may take MAX_UPLOAD_SIZE - 5000.
    std::size_t room = MAX_UPLOAD_SIZE;
    for (const Ref<AdminUploadTile>& tile : _tiles)
        room -= tile->xmlData.size();
    TableFile file = TableFile::read(path, room);
    if (!file.error.empty())
        showError(Util::verbatim(file.error));
    // Only an empty text keeps the file out of the list; a message alone does not end the method.
    if (file.xml.empty())
        return;
    AdminUploadTile* tile = _tiles.emplace_back(make<AdminUploadTile>(path.filename(), std::move(file.xml))).get();
    // The listener holds a plain pointer, which serves to find the tile in the list; the ownership
    // stays with _tiles.
    tile->on(Event::SELECT, this, [=, this] {
        std::erase(_tiles, tile);
        update();
    });
    update();
}

void AdminUploadWindow::onUpload() {
    if (AppInfo::live())
        confirm(this, lang::UI_UPLOAD(), lang::UI_UPLOAD_LIVE_CONFIRM(), [this] { doUpload(); });
    else
        doUpload();
}

// A refusal is shown, and the list stays for another try.
void AdminUploadWindow::doUpload() {
    std::vector<AdminDALC::Document> documents;
    for (const Ref<AdminUploadTile>& tile : _tiles)
        documents.push_back({tile->xmlName, tile->xmlData});
    send(AdminDALC::doUploadXMLs(documents), [this](const Message&) { scrollOut(); });
}
