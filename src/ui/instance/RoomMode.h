// The two modes in which a room's own controls take the place of the heads-up display. A mode ends with its room's
// time on the screen.
#pragma once

enum class RoomMode { NONE, HALL_EDIT, FISHING };

RoomMode roomMode();
// Entering a mode closes all windows. Without a room on the screen the mode stays NONE.
void setRoomMode(RoomMode mode);
