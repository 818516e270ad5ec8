// A row of the mute log: when, who, by whom, how long and why.
#pragma once

#include "model/chat/ChatMuteLogData.h"
#include "ui/game/ClickTile.h"

class ChatMuteLogTile : public ClickTile {
public:
    // The colours of the shortest and the longest duration.
    static constexpr Color COLOR_MIN = 0x00FF00, COLOR_MAX = 0xFF0000;

    explicit ChatMuteLogTile(const ChatMuteLogData& mute);
};
