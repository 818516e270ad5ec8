/*
 * Reads what all event types share from an XML row and answers questions that depend on the type
 * from one table of rules. The constructor uses the table to settle the ranking and the price of
 * an entry. The functions for names and values then follow that ranking, so that a value and its
 * label stay in step.
 */
#include "model/event/EventRef.h"

#include <climits>

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/currency/CurrencyBonusRef.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"
#include "model/music/MusicBook.h"
#include "model/team/Teams.h"
#include "model/utility/Numbers.h"

namespace {

struct EventTypeRules {
    int currencyID, teamType;
    const char* costAttribute;
    // Whether a row may rank by the highest result. The other types always rank by points.
    bool hasHighest;
};

const EventTypeRules& rulesOfEventType(int type) {
    using enum CurrencyRef::Currency;
    // Indexed by EventRef::Type, so the entries must keep the order of the enum. Entry 0 also
    // serves numbers outside the table. Entry 6, for fishing, has no currency, team or price
    // attribute.
    static constexpr EventTypeRules BY_TYPE[] = {{0, TeamData::TYPE_NONE, "", true},
                                                 {CURRENCY_TICKETS, TeamData::TYPE_PVP, "tickets", false},
                                                 {CURRENCY_TOKENS, TeamData::TYPE_RIFT, "tokens", true},
                                                 {CURRENCY_TOKENS, TeamData::TYPE_GAUNTLET, "tokens", true},
                                                 {CURRENCY_BADGES, TeamData::TYPE_GVG, "badges", false},
                                                 {CURRENCY_BADGES, TeamData::TYPE_INVASION, "badges", true},
                                                 {0, TeamData::TYPE_NONE, "", true},
                                                 {CURRENCY_BADGES, TeamData::TYPE_GVE, "badges", false}};
    return BY_TYPE[type >= 0 && type < int(std::size(BY_TYPE)) ? type : 0];
}

}  // namespace

// Types that allow it rank by the highest result unless the row's type is "points"; an arena row
// ranks by points whatever it says. Fishing skips the price, as its attribute name is empty, and
// is the one type with a divider. That is held to at least 1, so getShownValue() cannot divide by
// zero.
EventRef::EventRef(Type type, int id, const XMLReader& row)
    : BaseRef(id, row),
      DateRef(row),
      type(type),
      ranking(rulesOfEventType(type).hasHighest && row["type"].link() != "points" ? RANKING_HIGHEST : RANKING_POINTS),
      rankRewards(EventRewards::fromXml(row, "rewards/ranks")),
      pointRewards(EventRewards::fromXml(row, "rewards/points")),
      guildRankRewards(EventRewards::fromXml(row, "guildRewards/ranks")),
      guildPointRewards(EventRewards::fromXml(row, "guildRewards/points")),
      teamRules(row),
      battleMusic(MusicBook::lookupOr(row["battleMusic"], MusicRef::LINK_BATTLE)),
      _cost(type == EVENT_TYPE_FISHING ? 0 : row[rulesOfEventType(type).costAttribute].integer(1)),
      _divider(type == EVENT_TYPE_FISHING ? std::max(1, row["divider"].integer()) : 1),
      _battleBG(row["battleBG"].text()) {}

// Defined here because the header only declares MusicRef, and releasing battleMusic may need the
// full type.
EventRef::~EventRef() = default;

Ref<Asset> EventRef::getBattleBGAsset(bool center, double scale) const {
    if (_battleBG.empty())
        return nullptr;
    return AssetLoader::getAsset(AssetURL::BATTLE + _battleBG,
                                 {.center = center, .loadLocal = loadLocal, .scale = scale});
}

std::string EventRef::getEventTypeName(int type) {
    return numberedText(lang::EVENT_TYPE_PREFIX, type, lang::EVENT_TYPE_SUFFIX_NAME);
}

std::string EventRef::getEventTypeNameShort(int type) {
    return numberedText(lang::EVENT_TYPE_PREFIX, type, lang::EVENT_TYPE_SUFFIX_SHORT_NAME);
}

int EventRef::getCurrencyID(int type) {
    return rulesOfEventType(type).currencyID;
}

int EventRef::getTeamType() const {
    return rulesOfEventType(type).teamType;
}

// For a type without a highest result both rankings are called points, so an arena event gives the
// same text for its current and its alternative name.
std::string EventRef::getRankingName(int type, Ranking ranking) {
    if (ranking == RANKING_POINTS || !rulesOfEventType(type).hasHighest)
        return lang::UI_POINTS();
    return type == EVENT_TYPE_FISHING ? lang::UI_WEIGHT() : lang::UI_HIGHEST();
}

std::string EventRef::getAltTypeName() const {
    return getRankingName(type, ranking == RANKING_POINTS ? RANKING_HIGHEST : RANKING_POINTS);
}

// With a divider of 100, a sent value of 1234 is formatted as 12.34.
std::string EventRef::formatValue(int value) const {
    constexpr double FINEST_FRACTION = 1e6;
    return Util::numberFormat(getShownValue(value), false, false, FINEST_FRACTION);
}

int EventRef::getCost(const CurrencyBonusRef* bonus) const {
    // The price is widened before multiplying, so the product may exceed an int, and is then
    // clamped: 2,000,000,000 times 2 gives INT_MAX, 2,147,483,647, instead of wrapping round.
    return int(std::clamp<std::int64_t>(std::int64_t(_cost) * (bonus ? bonus->multiplier : 1), INT_MIN, INT_MAX));
}
