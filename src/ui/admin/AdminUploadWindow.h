// Collects data tables from the disk and sends them to the server in one request.
#pragma once

#include <filesystem>

#include "model/language/LanguageLink.h"
#include "ui/admin/AdminToolWindow.h"
#include "ui/utility/ListView.h"

// One table that waits for the upload. Its remove button sends Event::SELECT.
class AdminUploadTile : public GameSpriteContainer {
public:
    AdminUploadTile(const std::string& name, std::string xml);

    const std::string xmlName, xmlData;
};

class AdminUploadWindow : public AdminToolWindow {
public:
    AdminUploadWindow();

    // Appends a file to the list, or tells why it is refused.
    void addFile(const std::filesystem::path& path);
    void update() override;

private:
    void onAdd();
    void onUpload();
    void doUpload();

    std::vector<Ref<AdminUploadTile>> _tiles;
    // Owns the open file dialog, so that a second one closes the first.
    Ref<Object> _pendingFileRef;

    ListView& list = placeList({.rowHeight = 50, .empty = lang::UI_NONE()});
};
