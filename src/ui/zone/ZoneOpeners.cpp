#include "ui/zone/ZoneOpeners.h"

#include "ui/dialog/Dialogs.h"

void showZoneWindow(bool) {
    showNotYet();
}
