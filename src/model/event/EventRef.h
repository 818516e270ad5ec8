// What all timed events have: dates, rewards and the rules for a team. Each type has a row class derived from it.
#pragma once

#include "model/book/BaseRef.h"
#include "model/date/DateRef.h"
#include "model/event/EventRewards.h"
#include "model/team/TeamRules.h"

class MusicRef;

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

    EventRef(Type type, int id, const XMLReader& row);

    static std::string getEventTypeName(int type);
    static std::string getEventTypeNameShort(int type);

    // The team that fights other players' teams in it; 0 for the types without opponents.
    int getTeamType() const;
    // The currency that is lost by fleeing from an opponent.
    int getCurrencyID() const;

    const Type type;
    const std::optional<EventRewards> rankRewards, pointRewards;
    const TeamRules teamRules;

    // For the types whose battles are fought outside a dungeon. Both are null if the row names none that exists.
    Ref<MusicRef> battleMusic() const;
    Ref<Asset> getBattleBGAsset(bool center = false, double scale = 1) const;

private:
    const std::string _battleBG, _battleMusic;
};

using EventRefs = std::vector<Ref<EventRef>>;
