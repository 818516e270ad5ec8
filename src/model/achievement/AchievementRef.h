// A platform achievement. Its progress is computed on demand.
#pragma once

#include "model/book/BaseRef.h"

class AchievementRef : public BaseRef {
public:
    enum AchievementType : int {
        ACHIEVEMENT_TYPE_LEVEL = 1,
        ACHIEVEMENT_TYPE_FAMILIAR,
        ACHIEVEMENT_TYPE_FAMILIAR_COUNT,
        ACHIEVEMENT_TYPE_ZONE_COMPLETE,
        ACHIEVEMENT_TYPE_ZONE_STARS,
        ACHIEVEMENT_TYPE_FUSION,
        ACHIEVEMENT_TYPE_FRIEND,
        ACHIEVEMENT_TYPE_GUILD
    };

    AchievementRef(int id, const XMLReader& row);

    static int getAchievementType(std::string_view name);

    // 0 for an unknown type, which is never completed.
    const int type;
    // How many steps it takes, or the id of the zone.
    const int value;
    // What the platform calls it. Empty on platforms without achievements.
    const std::string achievementID;

    // 0 for those that are reached in one step.
    int getSteps() const;
    bool getCompleted() const;
    // From 0 to 1.
    double getCompletePercentage() const;
    // The achievements that the platform reveals once this one is completed.
    std::vector<Ref<AchievementRef>> getRevealRefs() const;

private:
    const std::vector<int> _revealIDs;
};
