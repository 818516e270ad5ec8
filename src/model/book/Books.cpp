/*
 * Rebuilds the game's data tables at login and empties them again. One ordered table, BOOKS,
 * drives everything: init walks it to hand each book the root of its XML document, clear walks it
 * to hand each book an empty reader, and documents walks it to list the file names. The order of
 * the entries is therefore the build order, and moving a book above one whose rows it looks up
 * would leave those lookups without results. The books keep their rows in static state, so init
 * starts by clearing what an earlier login left there.
 */
#include "model/book/Books.h"

#include "model/ability/AbilityBook.h"
#include "model/achievement/AchievementBook.h"
#include "model/bait/BaitBook.h"
#include "model/battle/BattleBook.h"
#include "model/bobber/BobberBook.h"
#include "model/brawl/BrawlBook.h"
#include "model/consumable/ConsumableBook.h"
#include "model/craft/CraftBook.h"
#include "model/currency/CurrencyBook.h"
#include "model/daily/DailyBonusBook.h"
#include "model/daily/DailyQuestBook.h"
#include "model/daily/DailyRewardBook.h"
#include "model/dialog/DialogBook.h"
#include "model/dungeon/DungeonBook.h"
#include "model/enchant/EnchantBook.h"
#include "model/encounter/EncounterBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/event/GauntletEventBook.h"
#include "model/event/GvEEventBook.h"
#include "model/event/GvGEventBook.h"
#include "model/event/InvasionEventBook.h"
#include "model/event/PvPEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/familiar/FamiliarBook.h"
#include "model/filter/FilterBook.h"
#include "model/fish/FishBook.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/FishingEventBook.h"
#include "model/fishing/FishingShopBook.h"
#include "model/fusion/FusionBook.h"
#include "model/guild/GuildBook.h"
#include "model/guild/GuildHallBook.h"
#include "model/guild/GuildShopBook.h"
#include "model/instance/InstanceBook.h"
#include "model/language/LanguageBook.h"
#include "model/leaderboard/LeaderboardBook.h"
#include "model/material/MaterialBook.h"
#include "model/mount/MountBook.h"
#include "model/music/MusicBook.h"
#include "model/news/NewsBook.h"
#include "model/npc/NPCBook.h"
#include "model/payment/PaymentBook.h"
#include "model/probability/ProbabilityBook.h"
#include "model/raid/RaidBook.h"
#include "model/rarity/RarityBook.h"
#include "model/rune/RuneBook.h"
#include "model/service/ServiceBook.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundBook.h"
#include "model/utility/LoadTimer.h"
#include "model/utility/Memory.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "runtime/platform/Log.h"

namespace {

// One entry of BOOKS. The function is called with a full document by Books::init and with an empty
// reader by Books::clear, so a book's init has to accept a document without elements and has to
// work when it runs again.
struct BookEntry {
    // Also the stem of the document's file name: "ZoneBook" is read from "ZoneBook.xml".
    const char* name;
    void (*init)(const XMLReader& document);
};

// While a book is built, it can look up rows of the books above it.
constexpr BookEntry BOOKS[] = {
    {"LanguageBook", LanguageBook::init},
    {"MusicBook", MusicBook::init},
    {"SoundBook", SoundBook::init},
    {"BattleBook", BattleBook::init},
    {"FilterBook", FilterBook::init},
    {"RarityBook", RarityBook::init},
    {"ProbabilityBook", ProbabilityBook::init},
    {"AbilityBook", AbilityBook::init},
    {"EquipmentBook", EquipmentBook::init},
    {"RuneBook", RuneBook::init},
    {"MaterialBook", MaterialBook::init},
    {"FishBook", FishBook::init},
    {"BaitBook", BaitBook::init},
    {"BobberBook", BobberBook::init},
    {"CurrencyBook", CurrencyBook::init},
    {"ConsumableBook", ConsumableBook::init},
    {"ServiceBook", ServiceBook::init},
    {"FamiliarBook", FamiliarBook::init},
    {"EnchantBook", EnchantBook::init},
    {"MountBook", MountBook::init},
    {"FusionBook", FusionBook::init},
    {"GuildBook", GuildBook::init},
    {"GuildShopBook", GuildShopBook::init},
    {"GuildHallBook", GuildHallBook::init},
    {"VariableBook", VariableBook::init},
    {"FishingBook", FishingBook::init},
    {"DailyRewardBook", DailyRewardBook::init},
    {"DailyBonusBook", DailyBonusBook::init},
    {"DailyQuestBook", DailyQuestBook::init},
    {"CraftBook", CraftBook::init},
    {"NPCBook", NPCBook::init},
    {"EncounterBook", EncounterBook::init},
    {"DungeonBook", DungeonBook::init},
    {"ZoneBook", ZoneBook::init},
    {"ShopBook", ShopBook::init},
    {"FishingShopBook", FishingShopBook::init},
    {"PvPEventBook", PvPEventBook::init},
    {"RiftEventBook", RiftEventBook::init},
    {"GauntletEventBook", GauntletEventBook::init},
    {"GvGEventBook", GvGEventBook::init},
    {"GvEEventBook", GvEEventBook::init},
    {"InvasionEventBook", InvasionEventBook::init},
    {"FishingEventBook", FishingEventBook::init},
    {"RaidBook", RaidBook::init},
    {"BrawlBook", BrawlBook::init},
    {"InstanceBook", InstanceBook::init},
    {"PaymentBook", PaymentBook::init},
    {"LeaderboardBook", LeaderboardBook::init},
    {"NewsBook", NewsBook::init},
    {"DialogBook", DialogBook::init},
    {"AchievementBook", AchievementBook::init},
};

}  // namespace

// Clears, fills and then releases the XML documents. A second call replaces the rows of the first,
// while rows that are still held through a Ref stay alive.
void Books::init() {
    // A book must not find rows of the last login in the books below it.
    clear();
    trace("initBook");
    // The label has to match the one given to endLoadTimer. The measured span covers the books,
    // the familiar assets and the release of the documents, but neither the clearing before it nor
    // the garbage collection after it.
    Util::startLoadTimer("initBook");
    // Here "init" is the function pointer of the entry, which hides Books::init inside the loop,
    // so this is no recursion.
    for (const auto& [name, init] : BOOKS)
        init(XMLBook::getXML(name + std::string(".xml")).root());
    // Waits until the loop has ended, so that FamiliarBook and the books below it are filled as
    // well.
    FamiliarBook::preloadFamiliarAssets();
    // Has to follow the loop, since each book in it gets its document through XMLBook.
    XMLBook::clear();
    Util::endLoadTimer("initBook");
    Util::runGarbageCollection();
}

// Passes a reader without elements. Table::read drops its old rows before it adds new ones, so a
// book that reads its tables from such a reader ends up with empty tables.
void Books::clear() {
    for (const BookEntry& book : BOOKS)
        book.init(XMLReader());
}

std::vector<std::string> Books::documents() {
    std::vector<std::string> names;
    // Forms the names by the same rule as init does, so a change to the suffix is needed in both
    // places. A new entry in BOOKS appears here by itself.
    for (const BookEntry& book : BOOKS)
        names.push_back(book.name + std::string(".xml"));
    return names;
}
