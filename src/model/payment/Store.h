// What the game needs of the platform for purchases, and the little about them that outlasts a login.
#pragma once

#include "model/payment/AppStore.h"
#include "model/payment/CanvasPage.h"

struct Store {
    Ref<AppStore> appStore = make<AppStore>();
    Ref<CanvasPage> page = make<CanvasPage>();

    // Whether a wait for Android's products has run out; the game does not wait a second time.
    bool failedLoadingItems = false;
};

Store& store();
