// Asks for the administrator password before the console opens. A remembered password is tried at once.
#pragma once

#include "ui/admin/AdminToolWindow.h"

class AdminLoginWindow : public AdminToolWindow {
public:
    AdminLoginWindow();

private:
    void onShown();
    void doLogin();

    TextField& passwordTxt = part<TextField>("passwordTxt");
};
