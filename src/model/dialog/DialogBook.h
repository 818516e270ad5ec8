// The story dialogs, found by the links that other tables and the game variables name.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/book/Book.h"
#include "model/dialog/DialogRef.h"

class DialogBook : public Book<DialogRef, BY_LINK, "dialog"> {
public:
    static void init(const XMLReader& document);
    // Null, with a warning, when there is no such dialog.
    static Ref<DialogRef> lookup(const std::string& link);
    // A speaker's art; null for an unknown link.
    static Ref<AssetDisplayRef> lookupAsset(const std::string& link);

private:
    static inline std::unordered_map<std::string, Ref<AssetDisplayRef>> _assets;
};
