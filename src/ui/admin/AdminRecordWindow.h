// The base of the windows that show a player's or a guild's record.
#pragma once

#include "model/admin/RecordPages.h"
#include "ui/admin/AdminToolWindow.h"

class AdminRecordWindow : public AdminToolWindow {
public:
    // Requests the record again, and shows it.
    virtual void doRefresh() = 0;

protected:
    explicit AdminRecordWindow(const std::string& layout);

    // `name` is plain text.
    void showRecord(const std::string& name, const RecordPage& page);

private:
    ListView& list;
};

// For the windows that change a record: reloads the open window of that class, also while it is hidden.
template <class Window>
void reloadRecord() {
    if (AdminRecordWindow* open = DialogManager::find<Window>())
        open->doRefresh();
}
