// The languages that the player can choose. A language's place in the book is the id of its table of texts.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"
#include "model/language/Language.h"

class LanguageRef : public BaseRef {
public:
    LanguageRef(int id, const XMLReader& row) : BaseRef(id, row), lang(row["lang"].link()) {}

    // The code that a login sends, such as "zh".
    const std::string lang;
};

class LanguageBook : public Book<LanguageRef, BY_POSITION, "languages/language"> {
public:
    // Null when the present table of texts belongs to none of them.
    static Ref<LanguageRef> getCurrentLanguageRef() { return lookup(Language::ID()); }
};
