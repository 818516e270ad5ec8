/*
 * Titles the window with the type's name and fills it with a ServicePanel of that type's services.
 */
#include "ui/service/ServiceListWindow.h"

#include "model/service/ServiceBook.h"
#include "ui/service/ServicePanel.h"

ServiceListWindow::ServiceListWindow(int serviceType) : GameSpriteWindow("service/ServiceListWindow") {
    showText("nameTxt", ServiceRef::getServiceName(serviceType));
    place("panel", make<ServicePanel>(ServiceBook::getServicesByType(serviceType)));
    listenForClose();
}
