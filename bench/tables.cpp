// Builds all books from a delivery of the size of a grown game, beside libdeflate and pugixml alone unpacking and
// parsing the same documents: 10,000 items, 1,500 creatures, 60 zones, 12,000 texts. They are the local world's tables
// many times over. What it takes to make all rows, which the game makes when it first asks for them, is told apart.
#include <malloc.h>

#include <cstring>
#include <pugixml.hpp>
#include <sstream>

#include "bench/Compare.h"
#include "localworld/Tables.h"
#include "model/ability/AbilityBook.h"
#include "model/achievement/AchievementBook.h"
#include "model/book/Books.h"
#include "model/daily/DailyBonusBook.h"
#include "model/dialog/DialogBook.h"
#include "model/guild/GuildHallBook.h"
#include "model/guild/GuildShopBook.h"
#include "model/instance/InstanceBook.h"
#include "model/item/ItemBook.h"
#include "model/music/MusicBook.h"
#include "model/npc/NPCBook.h"
#include "model/payment/PaymentBook.h"
#include "model/probability/ProbabilityBook.h"
#include "model/rarity/RarityBook.h"
#include "model/sound/SoundBook.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"

namespace {

// How often each row is repeated. Documents that are not listed stay as they are.
constexpr std::pair<const char*, int> GROWTH[] = {
    {"EquipmentBook", 130}, {"MaterialBook", 80},   {"ConsumableBook", 80}, {"FamiliarBook", 80}, {"FusionBook", 80},
    {"MountBook", 80},      {"RuneBook", 80},       {"ServiceBook", 4},     {"AbilityBook", 40},  {"NPCBook", 88},
    {"CraftBook", 20},      {"EncounterBook", 40},  {"DungeonBook", 20},    {"DialogBook", 10},   {"ShopBook", 10},
    {"InstanceBook", 10},   {"DailyQuestBook", 10}, {"SoundBook", 10},      {"GuildShopBook", 10}};
constexpr int ZONE_GROWTH = 20, TEXTS = 12'000;

bool is(const char* name, std::initializer_list<const char*> names) {
    return std::ranges::any_of(names, [name](const char* other) { return !std::strcmp(name, other); });
}

// Gives a copied row an id, links and texts of its own.
void renew(pugi::xml_node row, int copy) {
    const std::string ending = "_" + std::to_string(copy);
    for (pugi::xml_attribute attribute : row.attributes())
        if (is(attribute.name(), {"link", "name", "desc"}))
            attribute = (attribute.value() + ending).c_str();
        else if (is(attribute.name(), {"id"}))
            attribute = attribute.as_int() + 100 * copy;
    for (pugi::xml_node child : row.children())
        if (is(child.name(), {"upgrade", "reforge", "equipment"}))
            renew(child, copy);
}

void grow(pugi::xml_node parent, int times) {
    const std::vector<pugi::xml_node> rows(parent.begin(), parent.end());
    for (const pugi::xml_node& row : rows) {
        if (row.attributes().empty())
            grow(row, times);
        else
            for (int copy = 1; copy < times; ++copy)
                renew(parent.append_copy(row), copy);
    }
}

std::string written(const pugi::xml_document& document) {
    std::ostringstream text;
    document.save(text, " ");
    return text.str();
}

std::map<std::string, std::string> grownTables(const Tables& world) {
    std::map<std::string, std::string> documents = world.documents();
    for (const auto& [name, times] : GROWTH) {
        pugi::xml_document document;
        document.load_string(documents[name + std::string(".xml")].c_str());
        grow(document.document_element(), times);
        documents[name + std::string(".xml")] = written(document);
    }
    pugi::xml_document index;
    index.load_string(documents["ZoneBook.xml"].c_str());
    pugi::xml_node zones = index.document_element().child("zones");
    for (const pugi::xml_node& zone : std::vector<pugi::xml_node>(zones.begin(), zones.end()))
        for (int copy = 1; copy < ZONE_GROWTH; ++copy) {
            const std::string name = zone.attribute("xml").value(), newName = std::to_string(copy) + name;
            pugi::xml_node added = zones.append_copy(zone);
            added.attribute("xml") = newName.c_str();
            added.attribute("id") = zone.attribute("id").as_int() + 100 * copy;
            documents[newName] = documents[name];
        }
    documents["ZoneBook.xml"] = written(index);
    return documents;
}

std::string grownTexts(const Tables& world) {
    pugi::xml_document document;
    document.load_string(world.language("en").c_str());
    pugi::xml_node texts = document.document_element();
    const std::vector<pugi::xml_node> entries(texts.begin(), texts.end());
    for (std::size_t i = entries.size(); i < TEXTS; ++i) {
        pugi::xml_node entry = texts.append_copy(entries[i % entries.size()]);
        entry.attribute("l") = (entry.attribute("l").value() + ("_" + std::to_string(i / entries.size()))).c_str();
    }
    return written(document);
}

struct Delivery {
    Message reply;
    std::vector<std::string> texts;
    std::size_t size = 0;
};

// What the client has a book for, and the zones.
Delivery delivery() {
    const Tables world;
    Delivery delivery;
    Messages entries;
    const auto add = [&](const std::string& text) {
        delivery.texts.push_back(text);
        delivery.size += text.size();
        return Bytes{compressString(text)};
    };
    const std::vector<std::string> books = Books::documents();
    for (const auto& [name, text] : grownTables(world))
        if (std::ranges::count(books, name) || name.find("Zone") != name.npos)
            entries.emplace_back().put(ServerConstants::XML_NAME, name).put(ServerConstants::XML_DATA, add(text));
    delivery.reply.put(ServerConstants::XML_LANG, add(grownTexts(world))).put(ServerConstants::XMLS, entries);
    return delivery;
}

template <class... Books>
std::size_t rowsOf() {
    return (Books::rows().size() + ...);
}

std::size_t makeAllRows() {
    return ItemBook::getAllItems().size() +
           rowsOf<AbilityBook, AchievementBook, DailyBonusBook, DialogBook, GuildHallBook, GuildShopBook, InstanceBook,
                  MusicBook, NPCBook, PaymentBook, ProbabilityBook, RarityBook, SoundBook, ZoneBook>();
}

std::size_t memoryInUse() {
    const auto info = mallinfo2();
    return info.uordblks + info.hblkhd;
}

}  // namespace

int main() {
    constexpr int ROUNDS = 40;
    setLogSink([](const std::string&) {});
    const Delivery delivery = ::delivery();
    const auto build = [&delivery] {
        XMLBook::fromMessage(delivery.reply);
        Books::init();
        Turn::end();
    };
    const std::size_t before = memoryInUse();
    build();
    const double held = double(memoryInUse() - before);
    std::printf("%.1f MB of text, %.1f MB held: %.2f times the text\n", double(delivery.size) / 1e6, held / 1e6,
                held / double(delivery.size));

    std::vector<std::string> packed;
    for (const std::string& text : delivery.texts)
        packed.push_back(compressString(text));

    const Comparison building = compare(
        ROUNDS, [&] { return timeOf(build); },
        [&] {
            return timeOf([&] {
                for (const std::string& bytes : packed) {
                    std::string text = uncompressString(bytes);
                    pugi::xml_document document;
                    document.load_buffer_inplace(text.data(), text.size());
                }
            });
        });

    std::size_t rows = 0;
    std::vector<double> making;
    for (int round = 0; round < ROUNDS; ++round) {
        build();
        making.push_back(timeOf([&rows] { rows = makeAllRows(); }));
    }
    std::printf("all %zu rows made in another %.1f ms\n", rows, calmOf(making));
    building.print("tables");
}
