// The latest mutes. A row opens the chat that was stored with it.
#pragma once

#include "ui/utility/LatestListWindow.h"

class ChatMuteLogWindow : public LatestListWindow {
public:
    // Lists the mutes of one player, or those of all for 0.
    explicit ChatMuteLogWindow(int charID = 0);

private:
    Ref<Request> requestRows(int limit) const override;
    void showRows(const Message& reply) override;
    void showStoredChat(int muteID);

    const int _charID;
};
