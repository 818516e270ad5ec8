/*
 * Asks whether the player likes the game and follows the answer with a second window. Either
 * answer leads to askForRating, which changes its text accordingly but offers both ways on: yes
 * opens the store page, no opens the forums.
 */
#include "ui/platform/Ratings.h"

#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ResponseWindow.h"
#include "ui/platform/PlatformOpeners.h"

namespace {

void askForRating(bool likesIt) {
    const TextKey text = likesIt ? lang::FEEDBACK_QUESTION_YES_CONFIRM : lang::FEEDBACK_QUESTION_NO_CONFIRM;
    auto window = make<ResponseWindow>(lang::GAME_NAME(), text(), lang::UI_RATE(), lang::UI_FEEDBACK(), !likesIt);
    window->on(DialogEvent::DIALOG_YES, window.get(), showPlatform);
    window->on(DialogEvent::DIALOG_NO, window.get(), showForums);
    DialogManager::showDialog(window);
}

}  // namespace

bool checkRatings() {
    // Each condition must hold: iOS, ratings allowed, not asked before, the unlock requirement met
    // and the lock requirement not met. The two requirements thus bound a span of the game in
    // which the question may appear.
    if (AppInfo::platform() != AppInfo::PLATFORM_IOS || !AppInfo::allowRatings() || saveState().ratingsSeen() ||
        !VariableBook::gameRequirementMet(GameRequirement::TYPE_RATINGS_UNLOCK, false) ||
        VariableBook::gameRequirementMet(GameRequirement::TYPE_RATINGS_LOCK))
        return false;
    // Set when the question opens, not when it is answered, so a question left unanswered does not
    // come back.
    saveState().setRatingsSeen(true);
    auto window = make<ResponseWindow>(lang::GAME_NAME(), lang::FEEDBACK_QUESTION({lang::GAME_NAME()}, true));
    window->on(DialogEvent::DIALOG_YES, window.get(), [] { askForRating(true); });
    window->on(DialogEvent::DIALOG_NO, window.get(), [] { askForRating(false); });
    DialogManager::showDialog(window);
    return true;
}
