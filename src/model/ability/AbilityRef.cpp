/*
 * Builds an ability and its actions from a row, and derives its meter cost, sort order and
 * tooltip. The row gives the cost as a share of the full meter, from which points and notches are
 * computed.
 */
#include "model/ability/AbilityRef.h"

#include <algorithm>

#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityBook.h"
#include "model/ability/AbilityPositionRef.h"
#include "model/game/GameTexts.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundBook.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"

namespace {

constexpr int METER_NOTCHES = 4;

// Numbers the actions from where AbilityBook's count places this ability, so that lookupAction()
// finds them again. Every action row must yield one entry; skipping one would shift those after
// it.
std::vector<AbilityActionRef> readActions(int abilityID, const XMLReader& row) {
    std::vector<AbilityActionRef> actions;
    int id = AbilityBook::getFirstActionID(abilityID);
    for (const XMLReader& action : row.children("action"))
        actions.emplace_back(id++, action);
    return actions;
}

}  // namespace

AbilityRef::AbilityRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].text()),
      meter(row["meter"].real()),
      select(AbilityTarget::getType(row["select"].written)),
      uses(row["uses"].integer()),
      selectDead(row["selectDead"].flag(false)),
      selectAlive(row["selectAlive"].flag(true)),
      animation(row["animation"].text()),
      sound(SoundBook::lookupLink(row["sound"].written)),
      position(AbilityBook::lookupPositionLink(row["position"].written)),
      actions(readActions(id, row)) {}

// Defined here because destroying the actions needs their complete type.
AbilityRef::~AbilityRef() = default;

// Cheapest first, and by id at equal cost. Nulls, which lookupIDs() may leave in a list, must go
// before the sort, which reads each entry.
Abilities AbilityRef::sorted(Abilities abilities) {
    std::erase(abilities, nullptr);
    std::ranges::sort(abilities, {},
                      [](const Ref<AbilityRef>& each) { return std::pair(each->meterCost(), each->id); });
    return abilities;
}

// A share above 1 costs no more than the full meter, and fractions are cut off: with a maximum of
// 100, a share of 0.255 costs 25. Zero or less is free.
int AbilityRef::meterCost() const {
    return meter > 0 ? int(VariableBook::battleMeterMax() * std::min(meter, 1.0)) : 0;
}

// With a maximum of 100, a cost of 50 gives 2 of the 4 notches. The test avoids dividing by a
// maximum of zero.
int AbilityRef::meterNotches() const {
    const int full = VariableBook::battleMeterMax();
    return full > 0 ? int(roundHalfUp(double(meterCost()) / full * METER_NOTCHES)) : 0;
}

// An ability without a name gets no heading, just its description. The cost is shown in notches,
// taken directly from the share: 0.5 appears as 2.
std::string AbilityRef::getTooltipText(int power, double bonus, bool showSP) {
    std::string text = name();
    if (!text.empty() && showSP)
        text = Util::formatLabel(Util::colorString(text, NAME_COLOR) + " (" +
                                 Util::numberColor(Util::numberText(meter * METER_NOTCHES)) + " " +
                                 lang::ABILITY_METER_SHORT_NAME() + ")") +
               "<br>";
    else if (!text.empty())
        text = Util::colorString(Util::formatLabel(text), NAME_COLOR) + "<br>";
    return text + Util::parseAbilityString(desc(), this, power, bonus);
}

void AbilityRef::loadAssets() const {
    for (const AbilityActionRef& action : actions)
        action.loadAssets();
}
