// A grade of items, familiars, mounts, quests and others: its colours, and what it means for capture and exchange.
#pragma once

#include "model/book/BaseRef.h"
#include "runtime/display/Color.h"

class ServiceRef;

class RarityRef : public BaseRef {
public:
    RarityRef(int id, const XMLReader& row);

    const std::string link;
    // Six hexadecimal digits.
    const std::string textColor;
    const Color textColorUint;
    const Color objectColorUint;
    const double overlayAlpha;
    const double captureSuccessPerc;
    // Whether exchange filters offer the rarity, and whether it is chosen there at first.
    const bool filtered;
    const bool filterDefault;
    const bool exchangeable;
    // How much longer than usual a notification about such an item stays.
    const double notifyDuration;

    // What raises the chance of a capture, what makes it certain, and what a merchant in a dungeon charges.
    Ref<ServiceRef> captureChanceServiceRef() const;
    Ref<ServiceRef> captureGuaranteeServiceRef() const;
    Ref<ServiceRef> merchantServiceRef() const;

    // The text in the colour of the rarity.
    std::string convertString(const std::string& text) const;
    std::string coloredName() const { return convertString(name()); }
    // The chance of a capture, in a colour that says how good it is.
    std::string getCaptureSuccessString() const;

private:
    const int _captureChanceServiceID, _captureGuaranteeServiceID, _merchantServiceID;
};
