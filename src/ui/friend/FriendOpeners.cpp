/*
 * Keeps the window classes out of the callers' includes, both for opening the friend list and for
 * asking about recommendations.
 */
#include "ui/friend/FriendOpeners.h"

#include "hub/Features.h"
#include "ui/dialog/DialogManager.h"
#include "ui/friend/FriendRecommendWindow.h"
#include "ui/friend/FriendWindow.h"

void showFriendWindow() {
    showFeatureWindow<FriendWindow>(Feature::FRIENDS, nullptr);
}

bool isFriendRecommendWindowOpen() {
    return DialogManager::find<FriendRecommendWindow>();
}
