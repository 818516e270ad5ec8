// The listeners to what the server says unasked during a login, one for each request family. They change the character
// and queue notices; windows hear of it from the character.
#pragma once

#include "model/character/Me.h"

// Players who come, go and change; quests; the server's own notices.
struct GamePushes : LoginPart {
    GamePushes();
};

// Teams and items.
struct CharacterPushes : LoginPart {
    CharacterPushes();
};

struct FriendPushes : LoginPart {
    FriendPushes();
};

// Members, ranks, perks and the chat of the player's guild, and joining or leaving it.
struct GuildPushes : LoginPart {
    GuildPushes();
};

// Private messages.
struct ChatPushes : LoginPart {
    ChatPushes();
};

// Challenges to duels.
struct PvPPushes : LoginPart {
    PvPPushes();
};
