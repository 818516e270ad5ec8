#include "ui/admin/AdminOpeners.h"

#include "ui/dialog/Dialogs.h"

void showAdminTools() {
    showNotYet();
}
