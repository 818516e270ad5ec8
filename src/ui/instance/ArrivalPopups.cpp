#include "ui/instance/ArrivalPopups.h"

#include "Main.h"
#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "hub/Hud.h"
#include "hub/Project.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/date/ServerClock.h"
#include "model/news/NewsBook.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/daily/DailyActions.h"
#include "ui/daily/DailyOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceActions.h"
#include "ui/instance/InstanceObject.h"
#include "ui/item/ItemUse.h"
#include "ui/news/NewsOpeners.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/platform/Offerwall.h"
#include "ui/platform/Ratings.h"
#include "ui/story/Story.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// The first look for offer-wall credits in a login asks the server in any case.
struct OfferwallForce : LoginPart {
    bool forced = true;
};

}  // namespace

bool ArrivalPopups::checkDuePopups() {
    return _popupsDue && checkPopups();
}

bool ArrivalPopups::checkPopups() {
    _popupsDue = false;
    if (Tutorial::getState(Tutorial::DAILY_REWARDS) && isDailyRewardDue() &&
        std::exchange(_calendarShown, ServerClock::today()) != ServerClock::today()) {
        _popupsDue = true;
        showDailyRewardWindow();
        return true;
    }
    return Tutorial::getState(Tutorial::NEWS) && (checkNews() || checkForcedConsumables() || checkLoginRewards());
}

bool ArrivalPopups::checkNews() {
    const std::string& version = NewsBook::VERSION();
    if (NewsBook::size() == 0 || saveState().newsVersion() == version || NewsBook::VIEWED() == version)
        return false;
    NewsBook::setViewed(version);
    _popupsDue = true;
    showNewsWindow();
    return true;
}

bool ArrivalPopups::checkForcedConsumables() {
    for (const ItemData& stack : me().inventory->getItemsByType(ItemRef::ITEM_TYPE_CONSUMABLE))
        if (const Ref<ConsumableRef> consumable = getForcedConsumable(stack)) {
            const auto goOn = [this] {
                _popupsDue = true;
                runCheckChain();
            };
            doUseConsumable(consumable, {.followUp = goOn, .owner = this});
            return true;
        }
    return false;
}

bool ArrivalPopups::checkLoginRewards() {
    for (const Ref<ItemRewardRef>& reward : VariableBook::getItemRewardsByType(ItemRewardRef::REWARD_TYPE_LOGIN))
        if (reward->getAvailable()) {
            // A battle may cut the story short; the gift is still due then.
            _popupsDue = true;
            showStory(reward->dialog(), this, [this, reward] {
                _popupsDue = false;
                _instance.actions->doItemReward(reward);
            });
            return true;
        }
    return false;
}

bool ArrivalPopups::checkRest() {
    if (unlock(Tutorial::DAILY_REWARDS, GameRequirement::TYPE_DAILY_REWARDS) ||
        unlock(Tutorial::NEWS, GameRequirement::TYPE_NEWS) || checkRoomTutorial() || checkRatings() || checkOffer())
        return true;
    checkOfferwall();
    return Main::PROJECT()->checkPreRegistration() || checkFishingReward();
}

// A step that opens nothing goes to the server with the next save.
bool ArrivalPopups::unlock(int step, int requirement) {
    if (Tutorial::getState(step) || !VariableBook::gameRequirementMet(requirement))
        return false;
    Tutorial::setState(step);
    if (!checkPopups())
        return false;
    checkTutorialChanges();
    return true;
}

bool ArrivalPopups::checkOffer() {
    if (_offerChecked || me().nbpDate() || !allowNBP() ||
        !VariableBook::gameRequirementMet(GameRequirement::TYPE_NBP_UNLOCK, false) ||
        VariableBook::gameRequirementMet(GameRequirement::TYPE_NBP_LOCK))
        return false;
    _offerChecked = true;
    const auto start = [](const Message& reply) {
        me().setNbpDate(Util::parseDate(reply.get(wire::CHARACTER_NBP_DATE)));
    };
    const auto introduce = [this](const Message&) {
        if (_instance.stage() && me().nbpMilliseconds() > 0)
            showStory(DialogBook::lookup(VariableBook::nbpDialog()), this, [] { showNBP(); });
    };
    ask(_instance, holdCheckChain(CharacterDALC::doNBPCheck()), {.apply = start, .show = introduce});
    return true;
}

void ArrivalPopups::checkOfferwall() {
    bool& forced = mine<OfferwallForce>().forced;
    if (!_offerwallChecked && doCheckOfferwallCredits(forced)) {
        _offerwallChecked = true;
        forced = false;
    }
}

bool ArrivalPopups::checkFishingReward() {
    if (_fishingAsked == ServerClock::today() || _instance.instanceRef->type != InstanceRef::INSTANCE_TYPE_FISHING ||
        !doDailyFishingRewardCheck())
        return false;
    _fishingAsked = ServerClock::today();
    return true;
}
