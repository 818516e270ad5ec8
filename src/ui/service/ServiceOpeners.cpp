#include "ui/service/ServiceOpeners.h"

#include "ui/dialog/Dialogs.h"

void showCurrencyServices(int) {
    showNotYet();
}

void showServiceType(int) {
    showNotYet();
}

void showStatResetService() {
    showNotYet();
}
