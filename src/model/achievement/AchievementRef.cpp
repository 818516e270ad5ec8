#include "model/achievement/AchievementRef.h"

#include "model/achievement/AchievementBook.h"
#include "model/book/TypeNames.h"
#include "model/character/LoggedInPlayer.h"
#include "model/familiar/FamiliarBook.h"
#include "model/platform/AppInfo.h"
#include "model/zone/ZoneBook.h"

namespace {

constexpr TypeName NAMES[] = {
    {"level", AchievementRef::ACHIEVEMENT_TYPE_LEVEL},
    {"familiar", AchievementRef::ACHIEVEMENT_TYPE_FAMILIAR},
    {"familiarcount", AchievementRef::ACHIEVEMENT_TYPE_FAMILIAR_COUNT},
    {"zonecomplete", AchievementRef::ACHIEVEMENT_TYPE_ZONE_COMPLETE},
    {"zonestars", AchievementRef::ACHIEVEMENT_TYPE_ZONE_STARS},
    {"fusion", AchievementRef::ACHIEVEMENT_TYPE_FUSION},
    {"friend", AchievementRef::ACHIEVEMENT_TYPE_FRIEND},
    {"guild", AchievementRef::ACHIEVEMENT_TYPE_GUILD},
};

std::string platformID(const XMLReader& row) {
    switch (AppInfo::platform()) {
        case AppInfo::PLATFORM_ANDROID:
            return row["androidID"].text();
        case AppInfo::PLATFORM_IOS:
            return row["iosID"].text();
        case AppInfo::PLATFORM_STEAM:
            return row["steamID"].text();
        default:
            return {};
    }
}

}  // namespace

AchievementRef::AchievementRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(getAchievementType(row["type"].written)),
      value(row["value"].integer()),
      achievementID(platformID(row)),
      _revealIDs(row["revealIDs"].integers()) {}

int AchievementRef::getAchievementType(std::string_view name) {
    return typeNumber(NAMES, name);
}

int AchievementRef::getSteps() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    if (!player)
        return 0;
    switch (type) {
        case ACHIEVEMENT_TYPE_LEVEL:
            return player->level();
        case ACHIEVEMENT_TYPE_FAMILIAR_COUNT:
            return FamiliarBook::getOwnedCount();
        case ACHIEVEMENT_TYPE_ZONE_STARS:
            return player->getTotalStars();
        default:
            return 0;
    }
}

bool AchievementRef::getCompleted() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    if (!player)
        return false;
    switch (type) {
        case ACHIEVEMENT_TYPE_LEVEL:
        case ACHIEVEMENT_TYPE_FAMILIAR_COUNT:
        case ACHIEVEMENT_TYPE_ZONE_STARS:
            return getSteps() >= value;
        case ACHIEVEMENT_TYPE_FAMILIAR:
            return FamiliarBook::getOwnedCount() > 0;
        case ACHIEVEMENT_TYPE_FUSION:
            return FamiliarBook::getOwnedFusionCount() > 0;
        case ACHIEVEMENT_TYPE_ZONE_COMPLETE:
            return ZoneBook::lookup(value) && player->zoneIsCompleted(value);
        case ACHIEVEMENT_TYPE_FRIEND:
            return player->hasFriends();
        case ACHIEVEMENT_TYPE_GUILD:
            return player->hasGuild();
        default:
            return false;
    }
}

double AchievementRef::getCompletePercentage() const {
    if (getCompleted())
        return 1;
    return value > 0 ? double(getSteps()) / value : 0;
}

std::vector<Ref<AchievementRef>> AchievementRef::getRevealRefs() const {
    std::vector<Ref<AchievementRef>> revealed;
    for (int id : _revealIDs)
        if (Ref<AchievementRef> achievement = AchievementBook::lookup(id))
            revealed.push_back(achievement);
    return revealed;
}
