#include "ui/friend/FriendOpeners.h"

#include "ui/dialog/Dialogs.h"

void showFriendWindow() {
    showNotYet();
}

bool isFriendRecommendWindowOpen() {
    return false;
}
