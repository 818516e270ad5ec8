// The content folders. Icons and thumbnails are in subfolders of these.
#pragma once

#include <string>
#include <string_view>

// Names the folders of the content and joins them with file names into the paths that the loader
// takes. The results serve as keys of the loader's table of files, so the same folder and name
// lead to the same shared file. Only the path is made here; AssetSource adds the host and the
// version suffix when it downloads.
struct AssetURL {
    // The path of a file in one of the folders; empty without a file.
    static std::string of(const std::string& folder, std::string_view file) {
        // An empty name must not give the bare folder, because AssetDisplayRef takes an empty path
        // as the sign to show a figure or an item instead.
        return file.empty() ? "" : folder + std::string(file);
    }

    // Each folder ends in a slash, as of() adds none: "assets/equipment/" and "a.png" give
    // "assets/equipment/a.png". Each also begins with "assets/", without which AssetSource would
    // not look in the package.
    static constexpr const char* EQUIPMENT = "assets/equipment/";
    static constexpr const char* FAMILIAR = "assets/familiar/";
    static constexpr const char* FUSION = "assets/fusion/";
    static constexpr const char* RUNE = "assets/rune/";
    static constexpr const char* MATERIAL = "assets/material/";
    static constexpr const char* CURRENCY = "assets/currency/";
    static constexpr const char* SERVICE = "assets/service/";
    static constexpr const char* CONSUMABLE = "assets/consumable/";
    static constexpr const char* ENCHANT = "assets/enchant/";
    static constexpr const char* MOUNT = "assets/mount/";
    static constexpr const char* GUILD_ITEM = "assets/guild/item/";
    static constexpr const char* GUILD_HALL_COSMETIC = "assets/guild/hall/cosmetic/";
    static constexpr const char* GUILD_PERK = "assets/guild/perk/";
    static constexpr const char* DUNGEON = "assets/dungeon/";
    static constexpr const char* DUNGEON_OBJECT = "assets/dungeon/object/";
    static constexpr const char* DUNGEON_OVERLAY = "assets/dungeon/overlay/";
    static constexpr const char* ZONE = "assets/zone/";
    static constexpr const char* ZONE_NODE = "assets/zone/node/";
    static constexpr const char* PROMO = "assets/promo/";
    static constexpr const char* DAILY = "assets/daily/";
    static constexpr const char* BATTLE = "assets/battle/";
    static constexpr const char* BATTLE_EFFECT = "assets/battle/effect/";
    static constexpr const char* INSTANCE = "assets/instance/";
    static constexpr const char* INSTANCE_OBJECT = "assets/instance/object/";
    static constexpr const char* ABILITY = "assets/ability/";
    static constexpr const char* ABILITY_PROJECTILE = "assets/ability/projectile/";
    static constexpr const char* BAIT = "assets/bait/";
    static constexpr const char* BOBBER = "assets/bobber/";
    static constexpr const char* FISH = "assets/fish/";
    static constexpr const char* NPC = "assets/npc/";
    static constexpr const char* DIALOG = "assets/dialog/";
};

// These keep the same form, with the "assets/" prefix and the closing slash, so a file name can be
// appended directly.
struct AudioURL {
    static constexpr const char* MUSIC = "assets/audio/music/";
    static constexpr const char* SOUND = "assets/audio/sound/";
};
