// The groups of foes that are met together, with the story that is told before their battle.
#pragma once

#include "model/book/Book.h"
#include "model/npc/NPCRef.h"

class DialogRef;

class EncounterRef : public BaseRef {
public:
    EncounterRef(int id, const XMLReader& row);

    const std::string link;
    const std::vector<Ref<NPCRef>> npcs;

    // Its own art, or else the figure of its first foe; null without either.
    Ref<Asset> getAsset(bool center = false, double scale = 1) const;
    // Starts the downloads of all its art.
    void loadAssets() const;

    // Null when the row names no dialog.
    Ref<DialogRef> getDialogStart() const;

private:
    const std::string _asset, _definition, _dialogStart;
};

class EncounterBook : public Book<EncounterRef, BY_POSITION, "encounter"> {};
