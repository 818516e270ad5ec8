#include "ui/news/NewsOpeners.h"

#include "ui/dialog/Dialogs.h"

void showNewsWindow() {
    showNotYet();
}
