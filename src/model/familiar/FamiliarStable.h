// The spare familiars that the player has boarded; each strengthens the familiar of its kind. The server sends the
// whole list with every change.
#pragma once

#include "model/familiar/FamiliarBook.h"

struct FamiliarStableData {
    explicit FamiliarStableData(const Message& message);

    // Null for a familiar that does not exist.
    Ref<FamiliarRef> familiarRef;
    int qty;
};

class FamiliarStable : public Object {
public:
    explicit FamiliarStable(const Message& record);

    const std::vector<FamiliarStableData>& familiars() const { return _familiars; }
    int getFamiliarQty(const FamiliarRef& familiar) const;

private:
    std::vector<FamiliarStableData> _familiars;
};
