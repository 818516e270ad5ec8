// What the data tables say, for the rules of the server itself.
#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <pugixml.hpp>
#include <string>

#include "localworld/game/Items.h"

class Tables;

namespace world {

class Rules {
public:
    // An attribute on the root of a book that the console has changed. Clients get that book in place of the file.
    static constexpr const char* EDITED = "edited";

    explicit Rules(const Tables& tables);

    // The documents that clients get, by their names.
    std::map<std::string, std::string> documents(const Tables& tables) const;

    // Whether the world has a document of that name, such as "ShopBook.xml".
    bool has(const std::string& name) const { return _books.contains(name); }
    // An uploaded document stands in for the world's own, for clients and for the rules. Only the abilities in fights
    // stay those that the world has started with.
    void upload(const std::string& name, const std::string& text);
    void clearUploads();
    // Saves the uploads.
    void keep(Archive& archive);

    // An element of VariableBook.xml and its numeric value; 0 if it is missing.
    pugi::xml_node variables(const char* name) const;
    int variable(const char* name) const { return variables(name).text().as_int(); }
    // The level from which players have a feature, such as "pvp".
    int firstLevel(const char* feature) const;
    // The root of "ZoneBook" and the like.
    pugi::xml_node book(const std::string& name) const;
    // The row of that name and id below another one.
    static pugi::xml_node child(pugi::xml_node parent, const char* name, int id);
    // The row of a node of the campaign; an empty node if it doesn't exist.
    pugi::xml_node zoneNode(int zone, int node) const;
    // The row of an item; an empty node if it doesn't exist.
    pugi::xml_node item(const Item& item) const;
    // The row of the rarity that an item's row names.
    pugi::xml_node rarityOf(pugi::xml_node item) const;
    // One of each of a type.
    Items all(ItemType type) const;
    // The price of the named upgrade, and of rerolling an item's stats.
    Items upgradePrice(const char* link) const;
    Items rerollPrice(const Item& item, int earlierRerolls) const;
    struct Ability {
        struct Blow {
            // The id of its action.
            int action;
            // In hundredths of power; below 0 it heals, or shields.
            double value, spread;
            int random, pierce, bounces;
            bool shields;
        };

        bool helps() const { return !blows.empty() && blows.front().value < 0; }

        // Its cost, in hundredths of the full meter.
        int meter = 0;
        // How often it may be used in a fight; 0 without a limit.
        int uses = 0;
        std::string select;
        bool revives = false;
        std::vector<Blow> blows;
    };
    // A named list of abilities, by their ids.
    std::vector<int> abilities(const std::string& list) const;
    const Ability* ability(int id) const;

    // The row's index among its siblings of the same name: the id of rows that have none.
    static int placeOf(pugi::xml_node row);

    // The sum of a row's modifiers of one type, grouped or not.
    static double modifier(pugi::xml_node row, std::string_view type);

    // Rows of the form <item id="3" type="material" qty="5"/>, and the list of them below another row.
    static Item stack(pugi::xml_node row);
    static Items stacks(pugi::xml_node list);

private:
    std::map<std::string, std::unique_ptr<pugi::xml_document>> _books;
    std::vector<Ability> _abilities;
    // The uploads in force. The web server's thread reads them too.
    std::map<std::string, const pugi::xml_document*> _uploads;
    mutable std::mutex _uploadsMutex;
    // Owns every upload until the world stops, since running dungeons hold rows of earlier ones.
    std::vector<std::unique_ptr<pugi::xml_document>> _uploaded;
};

}  // namespace world
