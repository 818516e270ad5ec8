// All achievements.
#pragma once

#include "model/achievement/AchievementRef.h"
#include "model/book/Book.h"

class AchievementBook : public Book<AchievementRef, BY_ID, "achievement"> {
public:
    // By the platform's own id, in any case.
    static Ref<AchievementRef> lookupAchievementID(std::string_view id) {
        return _rows.first([id = toLower(id)](const AchievementRef& achievement) {
            return Util::isWord(achievement.achievementID, id);
        });
    }
};
