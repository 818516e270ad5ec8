// What all timed events have: dates, rewards and the rules for a team. Each type has a row class derived from it.
#pragma once

#include "model/book/BaseRef.h"
#include "model/date/DateRef.h"
#include "model/event/EventRewards.h"
#include "model/team/TeamRules.h"

class MusicRef;
struct CurrencyBonusRef;

class EventRef : public BaseRef, public DateRef {
public:
    enum Type : int {
        EVENT_TYPE_NONE,
        EVENT_TYPE_PVP,
        EVENT_TYPE_RIFT,
        EVENT_TYPE_GAUNTLET,
        EVENT_TYPE_GVG,
        EVENT_TYPE_INVASION,
        EVENT_TYPE_FISHING,
        EVENT_TYPE_GVE
    };
    // Which of a player's two values decides the rank.
    enum Ranking { RANKING_HIGHEST, RANKING_POINTS };

    EventRef(Type type, int id, const XMLReader& row);
    ~EventRef() override;

    static std::string getEventTypeName(int type);
    static std::string getEventTypeNameShort(int type);
    // The currency in which entries are paid; 0 for fishing, which is free.
    static int getCurrencyID(int type);
    // "Highest" or "Points"; for fishing "Weight" or "Points".
    static std::string getRankingName(int type, Ranking ranking);

    // A TeamData::Type; TYPE_NONE for fishing.
    int getTeamType() const;

    // The price of an entry; `bonus` may be null.
    int getCost(const CurrencyBonusRef* bonus = nullptr) const;

    // The value by which the event ranks and the other one, and their names.
    int getCurrentValue(int highest, int points) const { return ranking == RANKING_HIGHEST ? highest : points; }
    int getAltValue(int highest, int points) const { return getCurrentValue(points, highest); }
    std::string getCurrentTypeName() const { return getRankingName(type, ranking); }
    std::string getAltTypeName() const;
    // Values are sent as whole numbers. This is such a value in the unit that players see, and written in full.
    double getShownValue(int value) const { return double(value) / _divider; }
    std::string formatValue(int value) const;

    const Type type;
    const Ranking ranking;
    const std::optional<EventRewards> rankRewards, pointRewards, guildRankRewards, guildPointRewards;
    const TeamRules teamRules;

    // For the types whose battles are fought outside a dungeon. Both are null if the row names none that exists.
    const Ref<MusicRef> battleMusic;
    Ref<Asset> getBattleBGAsset(bool center = false, double scale = 1) const;

private:
    const int _cost, _divider;
    const std::string _battleBG;
};

using EventRefs = std::vector<Ref<EventRef>>;
