// A book of SummonRefs. A row without a promotion of its own takes that of the nearest earlier row in the document.
#pragma once

#include "model/book/Book.h"
#include "model/promo/SummonRef.h"

template <class Row, ElementName ELEMENT>
class SummonBook : public Book<Row, BY_ID, ELEMENT> {
public:
    static void init(const XMLReader& document) {
        Ref<PromoRef> latest;
        _promos.clear();
        SummonBook::_rows.read(document.children(ELEMENT.text), [&latest](const XMLReader& row) {
            for (const XMLReader& promo : row.children("promo"))
                latest = make<PromoRef>(0, promo);
            _promos[row["id"].integer()] = latest;
        });
    }

    // For the constructors of the rows.
    static Ref<PromoRef> promoOf(int id) { return _promos[id]; }

private:
    static inline std::unordered_map<int, Ref<PromoRef>> _promos;
};
