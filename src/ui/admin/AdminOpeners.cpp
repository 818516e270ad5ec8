/*
 * Picks the console or its login by adminLoggedIn, for administrators only.
 */
#include "ui/admin/AdminOpeners.h"

#include "model/admin/AdminAccess.h"
#include "model/character/Character.h"
#include "ui/admin/AdminLoginWindow.h"
#include "ui/admin/AdminWindow.h"
#include "ui/dialog/DialogManager.h"

namespace {

template <class Window>
void showUnlessOpen() {
    // A window of that class that is already open stays as it is, and no second one is made.
    if (!DialogManager::find<Window>())
        DialogManager::showDialog(make<Window>());
}

}  // namespace

void showAdminTools() {
    if (!loggedIn() || !me().admin())
        return;
    if (mine<AdminAccess>().adminLoggedIn)
        showUnlessOpen<AdminWindow>();
    else
        showUnlessOpen<AdminLoginWindow>();
}
