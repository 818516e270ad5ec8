// What the data tables say, for the rules of the server itself.
#pragma once

#include <map>
#include <memory>
#include <pugixml.hpp>
#include <string>

#include "localworld/game/Items.h"

class Tables;

namespace world {

class Rules {
public:
    explicit Rules(const Tables& tables);

    // An element of VariableBook.xml, and its number; 0 for one that isn't there.
    pugi::xml_node variables(const char* name) const;
    int variable(const char* name) const { return variables(name).text().as_int(); }
    // The root of "ZoneBook" and the like.
    pugi::xml_node book(const std::string& name) const;
    // The row of an item; nothing for one that doesn't exist.
    pugi::xml_node item(const Item& item) const;
    // One of each of a type.
    Items all(ItemType type) const;
    // Rows of the form <item id="3" type="material" qty="5"/>, and the list of them below another row.
    static Item stack(pugi::xml_node row);
    static Items stacks(pugi::xml_node list);

private:
    std::map<std::string, std::unique_ptr<pugi::xml_document>> _books;
};

}  // namespace world
