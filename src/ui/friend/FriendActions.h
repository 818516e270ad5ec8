// The requests about friendship that profiles, banners and the friend windows share.
#pragma once

#include <string>

void doSendRequestByID(int charID);
void doSendRequestByName(const std::string& playerName);
void doAcceptRequest(int charID);
void doDenyRequest(int charID);
// Asks before doFriendRemove(). Does nothing for a player who is no friend.
void doFriendRemoveConfirm(int charID);
void doFriendRemove(int charID);
