// What the player must reach to unlock a feature. It is evaluated on demand.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class DialogRef;
class XMLReader;

class GameRequirement : public Object {
public:
    enum Type : int {
#define REQUIREMENT(NUMBER, NAME, WORD) TYPE_##NAME = NUMBER,
#include "model/game/GameRequirements.inc"
#undef REQUIREMENT
    };

    explicit GameRequirement(const XMLReader& requirement);

    // TYPE_QUEST for an unknown name.
    static int getType(std::string_view name);

    const int type;
    // Whether a locked feature is hidden and not just greyed.
    const bool hide;

    bool requirementsMet() const {
        return getRequirementsText().empty();
    }
    // Why the feature is locked; empty when it is open.
    std::string getRequirementsText() const;
    // What is told instead of that text; null if there is none.
    Ref<DialogRef> getDialogLocked() const;

private:
    // The first thing that is missing, in words.
    std::string findLack() const;

    const int _levelReq, _itemReqQty, _itemReqType;
    const int _zoneCompleteReq, _zoneCompleteNodeReq, _zoneUnlockReq, _zoneUnlockNodeReq;
    const std::string _message, _dialogLocked;
};
