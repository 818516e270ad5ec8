// The texts of the player's language by their keys. A key without a text shows as itself.
#pragma once

#include <string>
#include <string_view>

#include "model/utility/TextValue.h"

class XMLReader;

class Language {
public:
    // Installs the packaged texts, which show until a server has sent its table, and for keys that the table lacks.
    // For a language without a translation, the texts of the start are Chinese and the others English.
    static void initClient(const std::string& language);
    // Installs a server's table in place of the present one:
    //   <data id="1"><s l="ui_yes" t="Yes"/><s l="ui_no">No</s></data>
    static void init(const XMLReader& table);

    // Returns the text of a key, in any case, with its numbered values filled in and its markup converted.
    // With `color`, the values are green.
    static std::string getString(std::string_view key, const TextValues& values = {}, bool color = false);

    // The number of the installed language among those that can be chosen.
    static int ID();
};
