#include "localworld/game/Rules.h"

#include <algorithm>
#include <sstream>

#include "localworld/Tables.h"
#include "runtime/platform/Log.h"

namespace world {

namespace {

// By item type.
struct Kind {
    std::string_view word;
    const char* book;
    std::string_view row = word;
};
constexpr Kind KINDS[] = {{"equipment", "EquipmentBook"}, {"material", "MaterialBook"},
                          {"currency", "CurrencyBook"},   {"consumable", "ConsumableBook"},
                          {"service", "ServiceBook"},     {"familiar", "FamiliarBook"},
                          {"fusion", "FusionBook"},       {"mount", "MountBook"},
                          {"rune", "RuneBook"},           {"guild", "GuildBook", "item"},
                          {"enchant", "EnchantBook"},     {"fish", "FishBook"},
                          {"bait", "BaitBook"},           {"bobber", "BobberBook"}};

std::string textOf(const pugi::xml_document& document) {
    std::ostringstream text;
    document.save(text);
    return text.str();
}

}  // namespace

Rules::Rules(const Tables& tables) {
    for (const auto& [name, text] : tables.documents()) {
        auto document = std::make_unique<pugi::xml_document>();
        if (const auto result = document->load_string(text.c_str()); !result)
            warn(name + ": " + result.description());
        _books[name] = std::move(document);
    }
    int action = 0;
    for (const pugi::xml_node row : book("AbilityBook").children("ability")) {
        Ability& ability = _abilities.emplace_back();
        ability.meter = int(row.attribute("meter").as_double() * 100);
        ability.uses = row.attribute("uses").as_int();
        ability.select = row.attribute("select").as_string("none");
        ability.revives = row.attribute("selectDead").as_bool();
        for (const pugi::xml_node blow : row.children("action"))
            ability.blows.push_back({action++, blow.attribute("value").as_double(),
                                     blow.attribute("spread").as_double(0.1), blow.attribute("random").as_int(),
                                     blow.attribute("pierce").as_int(), blow.attribute("bounces").as_int(),
                                     blow.attribute("effectEnd").value() == std::string_view("shield")});
    }
}

std::vector<int> Rules::abilities(const std::string& list) const {
    std::vector<int> ids;
    std::istringstream links(
        book("AbilityBook").find_child_by_attribute("abilities", "link", list.c_str()).attribute("links").value());
    for (std::string link; std::getline(links, link, ',');) {
        int id = 0;
        for (const pugi::xml_node row : book("AbilityBook").children("ability")) {
            if (row.attribute("link").value() == link)
                ids.push_back(id);
            id++;
        }
    }
    return ids;
}

const Rules::Ability* Rules::ability(int id) const {
    return id >= 0 && id < int(_abilities.size()) ? &_abilities[id] : nullptr;
}

double Rules::modifier(pugi::xml_node row, std::string_view type) {
    double total = 0;
    for (const pugi::xml_node parent : {row.child("modifiers"), row})
        for (const pugi::xml_node modifier : parent.children("modifier"))
            if (modifier.attribute("type").value() == type)
                total += modifier.attribute("value").as_double();
    return total;
}

int Rules::placeOf(pugi::xml_node row) {
    int place = 0;
    while ((row = row.previous_sibling(row.name())))
        place++;
    return place;
}

std::map<std::string, std::string> Rules::documents(const Tables& tables) const {
    std::map<std::string, std::string> documents = tables.documents();
    for (const auto& [name, book] : _books)
        if (book->document_element().attribute(EDITED))
            documents[name] = textOf(*book);
    for (const auto& [name, book] : _uploads)
        documents[name] = textOf(*book);
    return documents;
}

void Rules::upload(const std::string& name, const std::string& text) {
    pugi::xml_document& book = *_uploaded.emplace_back(std::make_unique<pugi::xml_document>());
    book.load_string(text.c_str());
    const std::lock_guard lock(_uploadsMutex);
    _uploads[name] = &book;
}

void Rules::clearUploads() {
    const std::lock_guard lock(_uploadsMutex);
    _uploads.clear();
}

void Rules::keep(Archive& archive) {
    std::map<std::string, std::string> texts;
    for (const auto& [name, book] : _uploads)
        texts[name] = textOf(*book);
    archive("uploads", texts);
    if (archive.loading())
        for (const auto& [name, text] : texts)
            upload(name, text);
}

pugi::xml_node Rules::variables(const char* name) const {
    return book("VariableBook").child("variables").child(name);
}

int Rules::firstLevel(const char* feature) const {
    return variables("requirements").find_child_by_attribute("type", feature).attribute("levelReq").as_int();
}

pugi::xml_node Rules::book(const std::string& name) const {
    const std::string file = name + ".xml";
    const std::lock_guard lock(_uploadsMutex);
    if (const auto uploaded = _uploads.find(file); uploaded != _uploads.end())
        return uploaded->second->document_element();
    const auto found = _books.find(file);
    return found == _books.end() ? pugi::xml_node() : found->second->document_element();
}

pugi::xml_node Rules::child(pugi::xml_node parent, const char* name, int id) {
    return parent.find_child_by_attribute(name, "id", std::to_string(id).c_str());
}

pugi::xml_node Rules::zoneNode(int zone, int node) const {
    const std::string file = child(book("ZoneBook").child("zones"), "zone", zone).attribute("xml").value();
    return child(book(file.substr(0, file.rfind(".xml"))).child("zone").child("nodes"), "node", node);
}

pugi::xml_node Rules::item(const Item& item) const {
    if (item.type < EQUIPMENT || item.type > BOBBER)
        return {};
    const Kind& kind = KINDS[item.type - EQUIPMENT];
    return book(kind.book).find_node([&](pugi::xml_node node) {
        return std::string_view(node.name()) == kind.row && node.attribute("id").as_int(-1) == item.id;
    });
}

pugi::xml_node Rules::rarityOf(pugi::xml_node item) const {
    return book("RarityBook").find_child_by_attribute("rarity", "link", item.attribute("rarity").value());
}

Items Rules::all(ItemType type) const {
    Items all;
    const Kind& kind = KINDS[type - EQUIPMENT];
    // Some books keep the rows in a list of their own: <mounts><mount .../></mounts>.
    const pugi::xml_node root = book(kind.book), list = root.child((std::string(kind.row) + 's').c_str());
    for (const pugi::xml_node row : (list ? list : root).children(kind.row.data()))
        all.push_back({row.attribute("id").as_int(), type});
    return all;
}

Items Rules::upgradePrice(const char* link) const {
    const pugi::xml_node upgrades = book("CraftBook").child("upgrades");
    return stacks(upgrades.find_child_by_attribute("upgrade", "link", link).child("requirements"));
}

Items Rules::rerollPrice(const Item& which, int earlierRerolls) const {
    const std::string_view rarity = item(which).attribute("rarity").value(), type = KINDS[which.type - EQUIPMENT].word;
    const pugi::xml_node rerolls = book("CraftBook").child("rerolls");
    const auto priceOf = [&](std::string_view itemType) {
        return rerolls.find_child([&](pugi::xml_node row) {
            return row.attribute("rarity").value() == rarity && row.attribute("itemType").value() == itemType;
        });
    };
    const pugi::xml_node own = priceOf(type);
    Items price = stacks((own ? own : priceOf("")).child("requirements"));
    for (Item& part : price)
        part.quantity *= earlierRerolls + 1;
    return price;
}

Item Rules::stack(pugi::xml_node row) {
    const auto kind = std::ranges::find(KINDS, std::string_view(row.attribute("type").value()), &Kind::word);
    const int type = kind == std::end(KINDS) ? 0 : int(kind - KINDS) + EQUIPMENT;
    return {row.attribute("id").as_int(), type, row.attribute("qty").as_int(1)};
}

Items Rules::stacks(pugi::xml_node list) {
    Items stacks;
    for (const pugi::xml_node row : list.children("item"))
        stacks.push_back(stack(row));
    return stacks;
}

}  // namespace world
