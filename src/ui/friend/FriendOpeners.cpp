#include "ui/friend/FriendOpeners.h"

#include "ui/dialog/DialogManager.h"
#include "ui/friend/FriendRecommendWindow.h"
#include "ui/friend/FriendWindow.h"

void showFriendWindow() {
    if (!DialogManager::find<FriendWindow>())
        DialogManager::showDialog(make<FriendWindow>());
}

bool isFriendRecommendWindowOpen() {
    return DialogManager::find<FriendRecommendWindow>();
}
