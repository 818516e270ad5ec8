// What a notification banner says: its kinds, the settings that filter them, and their wording.
#pragma once

#include <optional>
#include <string>

#include "model/item/ItemData.h"

struct Notice {
    enum Type : int {
        TYPE_GLOBAL_MESSAGE,
        TYPE_PLAYER_LOGIN,
        TYPE_FRIEND_REQUEST,
        TYPE_FRIEND_ACCEPT,
        TYPE_ITEM_OBTAIN,
        TYPE_PVP_EVENT_WIN,
        TYPE_PVP_EVENT_LOSE,
        TYPE_GUILD_LEVEL,
        TYPE_GUILD_INVITE,
        TYPE_GUILD_PLAYER_ADDED,
        TYPE_GUILD_PLAYER_REMOVED,
        TYPE_GUILD_JOIN,
        TYPE_GUILD_LEAVE,
        TYPE_DAILY_QUEST_COMPLETE,
        TYPE_DAILY_QUEST_NEW,
        TYPE_PVP_DUEL_TARGET,
        TYPE_PVP_DUEL_SOURCE,
        TYPE_ITEM_ADDED,
        TYPE_ITEM_REMOVED,
        TYPE_BRAWL_INVITE
    };

    // A Type. Any other number shows the name alone.
    int type;
    // The sender; 0 for none.
    int charID = 0;
    // HTML: a player's name comes through Util::verbatim().
    std::string name = {};
    // Plain text whose form depends on the type: a language key, a number, "id,type" of an item, a guild's name, a
    // guild as JSON, or "index,server" of a brawl.
    std::string data = {};
    // The stack that was added or removed.
    std::optional<ItemData> item = {};

    // Whether the player's settings let it through.
    bool allowed() const;
    // The notice as HTML; std::nullopt if its data cannot be read.
    std::optional<std::string> text() const;
    // How long `text` shows unless the notice waits for an answer.
    double seconds(const std::string& text) const;
    // Whether it asks for what has been answered already, here or elsewhere.
    bool settled() const;
    // Whether a press on the text opens the sender's profile.
    bool namesPlayer() const;

    // The guild of an invitation; 0 if the data name none.
    int guildID() const;
    // The room of a brawl invitation, and the server instance that has it.
    int brawlIndex() const;
    std::string brawlServerID() const;
};
