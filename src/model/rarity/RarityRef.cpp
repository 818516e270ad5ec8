/*
 * Reads a rarity from its row and colours texts for it. The services are kept as ids and looked up
 * on each call, so they may be read after the rarities.
 */
#include "model/rarity/RarityRef.h"

#include "model/service/ServiceBook.h"
#include "model/utility/Markup.h"
#include "model/utility/TextValue.h"

// textColorUint is computed from the member textColor, so textColor has to stay declared before
// it: members are initialised in the order of their declaration.
RarityRef::RarityRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].link()),
      textColor(row["textColor"].text()),
      textColorUint(Util::colorUint(textColor)),
      objectColorUint(Util::colorUint(row["objectColor"].written)),
      overlayAlpha(row["overlayAlpha"].real(1)),
      captureSuccessPerc(row["captureSuccessPerc"].real()),
      filtered(row["filtered"].flag(true)),
      filterDefault(row["filterDefault"].flag(true)),
      exchangeable(row["exchangeable"].flagWord(true)),
      notifyDuration(row["notifyDuration"].real(1)),
      _captureChanceServiceID(row["captureChanceServiceID"].integer()),
      _captureGuaranteeServiceID(row["captureGuaranteeServiceID"].integer()),
      _merchantServiceID(row["merchantServiceID"].integer()) {}

Ref<ServiceRef> RarityRef::captureChanceServiceRef() const {
    return ServiceBook::lookup(_captureChanceServiceID);
}

Ref<ServiceRef> RarityRef::captureGuaranteeServiceRef() const {
    return ServiceBook::lookup(_captureGuaranteeServiceID);
}

Ref<ServiceRef> RarityRef::merchantServiceRef() const {
    return ServiceBook::lookup(_merchantServiceID);
}

std::string RarityRef::convertString(const std::string& text) const {
    // The text is inserted as it is, so markup inside it stays in effect.
    return "<font color='#" + textColor + "'>" + text + "</font>";
}

std::string RarityRef::getCaptureSuccessString() const {
    // The first condition that holds decides: exactly 100 is green, 30 and more yellow, 15 and
    // more orange, the rest red. So 99.5 is still yellow, and 14.9 is red.
    const Color color = captureSuccessPerc == 100  ? 0x00FF00
                        : captureSuccessPerc >= 30 ? 0xFFFF00
                        : captureSuccessPerc >= 15 ? 0xFF9900
                                                   : 0xFF0000;
    return Util::colorString(Util::numberText(captureSuccessPerc), color);
}
