// Whether the administrator has given the console's password. It is asked for again after every game login.
#pragma once

#include "model/character/Me.h"

struct AdminAccess : LoginPart {
    bool adminLoggedIn = false;
};
