#include "ui/craft/CraftOpeners.h"

#include "ui/dialog/Dialogs.h"

void showCraftWindow() {
    showNotYet();
}
