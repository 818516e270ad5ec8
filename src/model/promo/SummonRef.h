// What raids and brawls share: each is summoned from its own page of a carousel, and may have a story that comes first.
#pragma once

#include "model/book/BaseRef.h"
#include "model/promo/PromoRef.h"

class DialogRef;

class SummonRef : public BaseRef {
public:
    SummonRef(int id, const XMLReader& row, const Ref<PromoRef>& promoRef);

    // Null if neither this row nor an earlier one has a promotion.
    const Ref<PromoRef> promoRef;

    // The story before the first summons, or null.
    Ref<DialogRef> getDialogEnter() const;
    std::string coloredName() const;

private:
    const std::string _dialogEnter, _textColor;
};
