#include "ui/platform/Ratings.h"

#include "model/language/TextKey.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ResponseWindow.h"
#include "ui/platform/PlatformOpeners.h"

namespace {

void askForRating(bool likesIt) {
    const TextKey text = likesIt ? "feedback_question_yes_confirm"_text : "feedback_question_no_confirm"_text;
    auto window = make<ResponseWindow>("game_name"_text(), text(), "ui_rate"_text(), "ui_feedback"_text(), !likesIt);
    window->on(DialogEvent::DIALOG_YES, window.get(), showPlatform);
    window->on(DialogEvent::DIALOG_NO, window.get(), showForums);
    DialogManager::showDialog(window);
}

}  // namespace

bool checkRatings() {
    if (AppInfo::platform() != AppInfo::PLATFORM_IOS || !AppInfo::allowRatings() || saveState().ratingsSeen() ||
        !VariableBook::gameRequirementMet(GameRequirement::TYPE_RATINGS_UNLOCK, false) ||
        VariableBook::gameRequirementMet(GameRequirement::TYPE_RATINGS_LOCK))
        return false;
    saveState().setRatingsSeen(true);
    auto window = make<ResponseWindow>("game_name"_text(), "feedback_question"_text({"game_name"_text()}, true));
    window->on(DialogEvent::DIALOG_YES, window.get(), [] { askForRating(true); });
    window->on(DialogEvent::DIALOG_NO, window.get(), [] { askForRating(false); });
    DialogManager::showDialog(window);
    return true;
}
