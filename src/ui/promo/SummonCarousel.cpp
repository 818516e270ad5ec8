#include "ui/promo/SummonCarousel.h"

#include "model/utility/Markup.h"
#include "ui/story/Story.h"

namespace {

// Its button sends Event::SELECT.
class SummonPage : public PromoObject {
public:
    SummonPage(const SummonRef& row, Point size)
        : PromoObject(row.promoRef ? row.promoRef : make<PromoRef>(0, XMLReader()), size, false, "promo/SummonPage") {
        showText("nameTxt", row.coloredName());
        showText("descTxt", Util::parseString(row.desc()));
        onPress("summonBtn", [this] { dispatchEvent(Event::SELECT); });
    }
};

}  // namespace

SummonCarousel::SummonCarousel(Options options) : _options(std::move(options)) {
    setPages(_options.rows, [this](const Ref<SummonRef>& row, Point size) {
        const auto page = make<SummonPage>(*row, size);
        page->on(Event::SELECT, this, [this, row] { summon(*row); });
        return page;
    });
    // The saved id counts the pages from 1, so a gap among the shown ids leads to a later row.
    jumpTo((_options.savedID < 0 ? int(pages().size()) : _options.savedID) - 1);
}

void SummonCarousel::summon(const SummonRef& row) {
    showStoryOnce(row.getDialogEnter(), this, [this, id = row.id] {
        if (pages().size() > 1)
            _options.save(id);
        _options.summon(id);
    });
}
