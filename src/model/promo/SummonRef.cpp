/*
 * Keeps what a summoning page needs from its row. The story is stored as a link and looked up on
 * each call, so the dialogs may be read after these rows.
 */
#include "model/promo/SummonRef.h"

#include "model/dialog/DialogBook.h"

SummonRef::SummonRef(int id, const XMLReader& row, const Ref<PromoRef>& promoRef)
    : BaseRef(id, row),
      promoRef(promoRef),
      _dialogEnter(row["dialogEnter"].text()),
      _textColor(row["textColor"].text()) {}

Ref<DialogRef> SummonRef::getDialogEnter() const {
    return _dialogEnter.empty() ? nullptr : DialogBook::lookup(_dialogEnter);
}

std::string SummonRef::coloredName() const {
    // Without a colour the name comes back without a font tag.
    return _textColor.empty() ? name() : "<font color='#" + _textColor + "'>" + name() + "</font>";
}
