// The vocabulary of analytics reports: what kind of transaction took place, and where in the game.
#pragma once

// These texts are sent as the "type" of an economy event through EconomyReport. The receiver sees
// the text, not the constant's name, so changing a text splits one kind of transaction into two in
// the reports.
inline constexpr const char* ECONOMY_TYPE_BATTLE_CAPTURE = "Battle Capture";
// The general case of getBattleEconomy: a battle type that is neither the gauntlet event nor the
// PvP event is reported with this text.
inline constexpr const char* ECONOMY_TYPE_BATTLE_COMPLETE = "Battle Complete";
inline constexpr const char* ECONOMY_TYPE_BATTLE_COMPLETE_GAUNTLET = "Battle Complete (Gauntlet)";
inline constexpr const char* ECONOMY_TYPE_BATTLE_COMPLETE_PVP = "Battle Complete (PvP)";
// getDungeonEconomy picks one of these four by dungeon type, 0 to 3 in this order. Types outside
// that range are reported as plain dungeon loot.
inline constexpr const char* ECONOMY_TYPE_DUNGEON_LOOT = "Dungeon Loot";
inline constexpr const char* ECONOMY_TYPE_DUNGEON_LOOT_ZONE = "Dungeon Loot (Zone)";
inline constexpr const char* ECONOMY_TYPE_DUNGEON_LOOT_RAID = "Dungeon Loot (Raid)";
// The text says "Trials" where the constant says RIFT. The same holds for the other RIFT constants
// below, so search for both words when tracing a report.
inline constexpr const char* ECONOMY_TYPE_DUNGEON_LOOT_RIFT = "Dungeon Loot (Trials)";
inline constexpr const char* ECONOMY_TYPE_ZONE_NODE_REWARD = "Zone Node Reward";
inline constexpr const char* ECONOMY_TYPE_PVP_EVENT_REWARD = "PvP Event Reward";
inline constexpr const char* ECONOMY_TYPE_RIFT_EVENT_REWARD = "Trials Event Reward";
inline constexpr const char* ECONOMY_TYPE_GAUNTLET_EVENT_REWARD = "Gauntlet Event Reward";
inline constexpr const char* ECONOMY_TYPE_GVG_EVENT_REWARD = "GvG Event Reward";
inline constexpr const char* ECONOMY_TYPE_INVASION_EVENT_REWARD = "Invasion Event Reward";
inline constexpr const char* ECONOMY_TYPE_FISHING_EVENT_REWARD = "Fishing Event Reward";
inline constexpr const char* ECONOMY_TYPE_GVE_EVENT_REWARD = "GvE Event Reward";
inline constexpr const char* ECONOMY_TYPE_DAILY_LOGIN_REWARD = "Daily Login Reward";
// Sent as "Bounty Reward"; its matching context, ECONOMY_CONTEXT_DAILY_QUEST, is sent as "Bounty".
inline constexpr const char* ECONOMY_TYPE_DAILY_QUEST_REWARD = "Bounty Reward";
inline constexpr const char* ECONOMY_TYPE_PURCHASE_ITEM = "Purchase Item";
inline constexpr const char* ECONOMY_TYPE_USE_CONSUMABLE = "Use Consumable";
inline constexpr const char* ECONOMY_TYPE_GUILD_CREATE = "Guild Create";
inline constexpr const char* ECONOMY_TYPE_CRAFT_EXCHANGE = "Craft Exchange";
inline constexpr const char* ECONOMY_TYPE_CRAFT_UPGRADE = "Craft Upgrade";
inline constexpr const char* ECONOMY_TYPE_CRAFT_REFORGE = "Craft Reforge";
inline constexpr const char* ECONOMY_TYPE_CRAFT_TRADE = "Craft Trade";
inline constexpr const char* ECONOMY_TYPE_FUSION = "Fusion";
inline constexpr const char* ECONOMY_TYPE_RUNE = "Rune";
inline constexpr const char* ECONOMY_TYPE_IAP = "IAP";
inline constexpr const char* ECONOMY_TYPE_OFFERWALL = "Offerwall";

// Contexts go out as "context_of_offer". This one is the fallback: a report with an empty context
// gets it when neither the services window nor the shop window is open.
inline constexpr const char* ECONOMY_CONTEXT_GAME = "Game";
inline constexpr const char* ECONOMY_CONTEXT_ZONE = "Zone";
inline constexpr const char* ECONOMY_CONTEXT_BATTLE = "Battle";
inline constexpr const char* ECONOMY_CONTEXT_DUNGEON = "Dungeon";
inline constexpr const char* ECONOMY_CONTEXT_RAID = "Raid";
inline constexpr const char* ECONOMY_CONTEXT_PVP_EVENT = "PvP Event";
inline constexpr const char* ECONOMY_CONTEXT_RIFT_EVENT = "Trials Event";
inline constexpr const char* ECONOMY_CONTEXT_GAUNTLET_EVENT = "Gauntlet Event";
inline constexpr const char* ECONOMY_CONTEXT_GVG_EVENT = "GvG Event";
inline constexpr const char* ECONOMY_CONTEXT_INVASION_EVENT = "Invasion Event";
inline constexpr const char* ECONOMY_CONTEXT_FISHING_EVENT = "Fishing Event";
inline constexpr const char* ECONOMY_CONTEXT_GVE_EVENT = "GvE Event";
inline constexpr const char* ECONOMY_CONTEXT_DAILY_LOGIN = "Daily Login";
inline constexpr const char* ECONOMY_CONTEXT_DAILY_QUEST = "Bounty";
// Also filled in for a report with an empty context while a dialog derived from ShopEconomyContext
// is open.
inline constexpr const char* ECONOMY_CONTEXT_SHOP = "Shop";
inline constexpr const char* ECONOMY_CONTEXT_CRAFT = "Craft";
inline constexpr const char* ECONOMY_CONTEXT_TUTORIAL = "Tutorial";
// Filled in like the shop's context, but looked for first, so it wins when both windows are open.
inline constexpr const char* ECONOMY_CONTEXT_SERVICE = "Service";
inline constexpr const char* ECONOMY_CONTEXT_GUILD = "Guild";

// Ad contexts share the "context_of_offer" field with the economy contexts. The ad events send
// them as given, so an empty one is not replaced by the current context.
inline constexpr const char* AD_CONTEXT_TOWN = "Town";
inline constexpr const char* AD_CONTEXT_DUNGEON = "Dungeon";
inline constexpr const char* AD_CONTEXT_OFFERWALL = "Offerwall";

// Sent as "ad_type". "Offerwall" is also the text of an economy type and of an ad context; the
// field it stands in tells them apart.
inline constexpr const char* AD_TYPE_REWARDED_VIDEO = "Rewarded Video";
inline constexpr const char* AD_TYPE_OFFERWALL = "Offerwall";

// The outcome of a play, sent as "end_type" when it ends.
inline constexpr const char* COMPLETE_TYPE_WIN = "Win";
inline constexpr const char* COMPLETE_TYPE_LOSE = "Lose";
inline constexpr const char* COMPLETE_TYPE_QUIT = "Quit";

// Which of the character's lifetime counters a transaction feeds.
enum CurrencyChangeType { CURRENCY_TYPE_NONE = -1, CURRENCY_TYPE_BOUGHT, CURRENCY_TYPE_SPENT, CURRENCY_TYPE_EARNED };

// Marker bases of the services window and the shop window. While one is open, it is the context of reports without one.
struct ServiceEconomyContext {};
// Has no members because DialogManager::find looks for the type alone; a window takes part by
// deriving from it.
struct ShopEconomyContext {};
