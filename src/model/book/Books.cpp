#include "model/book/Books.h"

#include "model/filter/FilterBook.h"
#include "model/language/LanguageBook.h"
#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"
#include "model/xml/XMLBook.h"
#include "runtime/platform/Log.h"

namespace {

struct BookEntry {
    const char* name;
    // None as long as the book's feature does not exist.
    void (*init)(const XMLReader& document) = nullptr;
};

// While a book is built, it can look up rows of the books above it.
constexpr BookEntry BOOKS[] = {
    {"LanguageBook", LanguageBook::init},
    {"MusicBook", MusicBook::init},
    {"SoundBook", SoundBook::init},
    {"BattleBook"},
    {"FilterBook", FilterBook::init},
    {"RarityBook"},
    {"ProbabilityBook"},
    {"AbilityBook"},
    {"EquipmentBook"},
    {"RuneBook"},
    {"MaterialBook"},
    {"FishBook"},
    {"BaitBook"},
    {"BobberBook"},
    {"CurrencyBook"},
    {"ConsumableBook"},
    {"ServiceBook"},
    {"FamiliarBook"},
    {"EnchantBook"},
    {"MountBook"},
    {"FusionBook"},
    {"GuildBook"},
    {"GuildShopBook"},
    {"GuildHallBook"},
    {"VariableBook"},
    {"FishingBook"},
    {"DailyRewardBook"},
    {"DailyBonusBook"},
    {"DailyQuestBook"},
    {"CraftBook"},
    {"NPCBook"},
    {"EncounterBook"},
    {"DungeonBook"},
    {"ZoneBook"},
    {"ShopBook"},
    {"FishingShopBook"},
    {"PvPEventBook"},
    {"RiftEventBook"},
    {"GauntletEventBook"},
    {"GvGEventBook"},
    {"GvEEventBook"},
    {"InvasionEventBook"},
    {"FishingEventBook"},
    {"RaidBook"},
    {"BrawlBook"},
    {"InstanceBook"},
    {"PaymentBook"},
    {"LeaderboardBook"},
    {"NewsBook"},
    {"DialogBook"},
    {"AchievementBook"},
};
static_assert(std::size(BOOKS) == 51);

}  // namespace

void Books::init() {
    // A book must not find rows of the last login in the books below it.
    clear();
    std::string waiting;
    for (const auto& [name, init] : BOOKS) {
        trace("initBook");
        if (init)
            init(XMLBook::getXML(name + std::string(".xml")).root());
        else
            waiting.append(" ").append(name);
    }
    if (!waiting.empty())
        trace("Empty, their features do not exist yet:" + waiting);
    XMLBook::clear();
}

void Books::clear() {
    for (const BookEntry& book : BOOKS)
        if (book.init)
            book.init(XMLReader());
}

std::vector<std::string> Books::documents() {
    std::vector<std::string> names;
    for (const BookEntry& book : BOOKS)
        names.push_back(book.name + std::string(".xml"));
    return names;
}
