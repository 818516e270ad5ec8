// The story dialogs, found by the links that other tables and the game variables name.
#pragma once

#include "model/book/Book.h"

class DialogRef : public Object {
public:
    DialogRef(int id, const XMLReader& row) : id(id), link(row["link"].link()) {}

    const int id;
    const std::string link;
};

class DialogBook : public Book<DialogRef, BY_LINK, "dialog"> {
public:
    // Nothing, with a warning, when there is no such dialog.
    static Ref<DialogRef> lookup(const std::string& link) {
        const Ref<DialogRef> dialog = Book::lookup(link);
        if (!dialog)
            warn("Unable to find dialog '" + link + "'");
        return dialog;
    }
};
