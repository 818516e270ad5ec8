#include "model/zone/ZoneBook.h"

#include "model/xml/XMLBook.h"

void ZoneBook::init(const XMLReader& document) {
    _rows.clear();
    for (const XMLReader& zone : document.children("zones/zone")) {
        const XMLDocument details = XMLBook::getXML(zone["xml"].text());
        if (const XMLReader row = details.root().child("zone"))
            _rows.put(zone["id"].integer(), row);
    }
}
