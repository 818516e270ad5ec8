// Change events of the logged-in character. They are sent at once, even when a value is set to what it was.
#pragma once

#include "runtime/base/Event.h"

class CharacterEvent : public Event {
public:
    using Type = EventType<CharacterEvent>;

    static constexpr Type NAME_CHANGE{"NAME_CHANGE"};
    static constexpr Type APPEARANCE_CHANGE{"APPEARANCE_CHANGE"};
    // Once for each level.
    static constexpr Type LEVEL_CHANGE{"LEVEL_CHANGE"};
    static constexpr Type EXP_CHANGE{"EXP_CHANGE"};
    // Unspent and spent stat points.
    static constexpr Type POINTS_CHANGE{"POINTS_CHANGE"};
    static constexpr Type STATS_CHANGE{"STATS_CHANGE"};
    // Gold and credits.
    static constexpr Type CURRENCY_CHANGE{"CURRENCY_CHANGE"};

    static constexpr Type INVENTORY_CHANGE{"INVENTORY_CHANGE"};
    static constexpr Type LOCKED_ITEMS_CHANGE{"LOCKED_ITEMS_CHANGE"};
    static constexpr Type CONSUMABLE_MODIFIER_CHANGE{"CONSUMABLE_MODIFIER_CHANGE"};
    static constexpr Type RUNES_CHANGE{"RUNES_CHANGE"};
    static constexpr Type FAMILIAR_STABLE_CHANGE{"FAMILIAR_STABLE_CHANGE"};

    // For each counter: its value, the time of its next gain, and the seconds until then.
    static constexpr Type ENERGY_CHANGE{"ENERGY_CHANGE"};
    static constexpr Type ENERGY_MILLISECONDS_CHANGE{"ENERGY_MILLISECONDS_CHANGE"};
    static constexpr Type ENERGY_SECONDS_CHANGE{"ENERGY_SECONDS_CHANGE"};
    static constexpr Type TICKETS_CHANGE{"TICKETS_CHANGE"};
    static constexpr Type TICKETS_MILLISECONDS_CHANGE{"TICKETS_MILLISECONDS_CHANGE"};
    static constexpr Type TICKETS_SECONDS_CHANGE{"TICKETS_SECONDS_CHANGE"};
    static constexpr Type SHARDS_CHANGE{"SHARDS_CHANGE"};
    static constexpr Type SHARDS_MILLISECONDS_CHANGE{"SHARDS_MILLISECONDS_CHANGE"};
    static constexpr Type SHARDS_SECONDS_CHANGE{"SHARDS_SECONDS_CHANGE"};
    static constexpr Type TOKENS_CHANGE{"TOKENS_CHANGE"};
    static constexpr Type TOKENS_MILLISECONDS_CHANGE{"TOKENS_MILLISECONDS_CHANGE"};
    static constexpr Type TOKENS_SECONDS_CHANGE{"TOKENS_SECONDS_CHANGE"};
    static constexpr Type BADGES_CHANGE{"BADGES_CHANGE"};
    static constexpr Type BADGES_MILLISECONDS_CHANGE{"BADGES_MILLISECONDS_CHANGE"};
    static constexpr Type BADGES_SECONDS_CHANGE{"BADGES_SECONDS_CHANGE"};

    static constexpr Type SHOP_ROTATION_ID_CHANGE{"SHOP_ROTATION_ID_CHANGE"};
    static constexpr Type SHOP_ROTATION_MILLISECONDS_CHANGE{"SHOP_ROTATION_MILLISECONDS_CHANGE"};
    static constexpr Type SHOP_ROTATION_SECONDS_CHANGE{"SHOP_ROTATION_SECONDS_CHANGE"};
    static constexpr Type AD_MILLISECONDS_CHANGE{"AD_MILLISECONDS_CHANGE"};
    // The player may watch an advert again.
    static constexpr Type AD_READY{"AD_READY"};
    // The offer for new players.
    static constexpr Type NBP_DATE_CHANGE{"NBP_DATE_CHANGE"};
    static constexpr Type DAILY_QUEST_CHANGE{"DAILY_QUEST_CHANGE"};
    static constexpr Type DAILY_FISHING_DATE_CHANGE{"DAILY_FISHING_DATE_CHANGE"};

    static constexpr Type AUTO_PILOT_CHANGE{"AUTO_PILOT_CHANGE"};
    // The chat settings and the ignore list.
    static constexpr Type CHAT_CHANGE{"CHAT_CHANGE"};
    static constexpr Type FRIEND_CHANGE{"FRIEND_CHANGE"};
    static constexpr Type REQUEST_CHANGE{"REQUEST_CHANGE"};

    static constexpr Type GUILD_CHANGE{"GUILD_CHANGE"};
    static constexpr Type GUILD_MEMBER_CHANGE{"GUILD_MEMBER_CHANGE"};
    // CharacterGuildData sends these, too.
    static constexpr Type GUILD_RANK_CHANGE{"GUILD_RANK_CHANGE"};
    static constexpr Type GUILD_PERMISSIONS_CHANGE{"GUILD_PERMISSIONS_CHANGE"};
    static constexpr Type GUILD_PERKS_CHANGE{"GUILD_PERKS_CHANGE"};

    using Event::Event;
};
