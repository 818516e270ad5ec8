// One of the channels of the world chat.
#pragma once

#include "model/language/Language.h"
#include "model/xml/XMLReader.h"

struct ChatChannel {
    explicit ChatChannel(const XMLReader& channel)
        : id(channel["id"].integer()),
          name(Language::getString(channel["name"].written)) {}

    int id;
    std::string name;
};
