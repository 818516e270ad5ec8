/*
 * Schedules local notifications for full energy, full tickets, the daily reward, and seven and
 * thirty days ahead. Each update works out the seconds until its moment and hands them to remind,
 * which schedules or cancels. The constructor runs them all, so it needs a character from me, and
 * a day change renews the daily reward.
 */
#include "model/character/Reminders.h"

#include "extensions/ServerExtension.h"
#include "model/character/Character.h"
#include "model/character/Counter.h"
#include "model/date/ServerClock.h"
#include "model/language/LanguageLink.h"
#include "model/platform/LocalNotifications.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"

namespace {

// The daily reward is announced half an hour into the new day.
constexpr int DAILY_REWARD_DELAY = 1800;

void remind(int id, double seconds, TextKey name, TextKey desc) {
    // Less than a second means that there is nothing to wait for, such as energy that is already
    // full.
    if (seconds >= 1)
        doScheduleLocalNotification(id, int(std::min<double>(seconds, std::numeric_limits<int>::max())), name(),
                                    desc());
    else
        doCancelLocalNotification(id);
}

// An estimate that counts one unit for each period. `cooldown` is in milliseconds.
double secondsUntilFull(const Counter& counter, int cooldown) {
    const double missing = double(counter.max()) - counter.value();
    // The countdown covers the first missing unit, hence the - 1. With 3 missing, 20 seconds on
    // the countdown and a cooldown of 60000, this is 20 + 120 = 140.
    return missing <= 0 ? 0 : counter.seconds() + std::floor((missing - 1) * cooldown / 1000);
}

}  // namespace

Reminders::Reminders() {
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::DAY_CHANGE, this,
                                                   &Reminders::updateDailyRewardNotification);
    updateNotifications();
}

void Reminders::updateNotifications() {
    updateEnergyRefillNotification();
    updateTicketsRefillNotification();
    updateDailyRewardNotification();
    // This one and the next are counted from the time of the call.
    remind(NOTIFICATION_DAY_SEVEN, 7 * Util::DAY_SECONDS, lang::NOTIFICATION_DAY_SEVEN_NAME,
           lang::NOTIFICATION_DAY_SEVEN_DESC);
    remind(NOTIFICATION_DAY_THIRTY, 30 * Util::DAY_SECONDS, lang::NOTIFICATION_DAY_THIRTY_NAME,
           lang::NOTIFICATION_DAY_THIRTY_DESC);
}

void Reminders::updateEnergyRefillNotification() {
    remind(NOTIFICATION_ENERGY_ID, secondsUntilFull(*me().energy, VariableBook::energyCooldown()),
           lang::NOTIFICATION_ENERGY_FULL_NAME, lang::NOTIFICATION_ENERGY_FULL_DESC);
}

void Reminders::updateTicketsRefillNotification() {
    remind(NOTIFICATION_TICKETS_ID, secondsUntilFull(*me().tickets, VariableBook::ticketsCooldown()),
           lang::NOTIFICATION_TICKETS_FULL_NAME, lang::NOTIFICATION_TICKETS_FULL_DESC);
}

void Reminders::updateDailyRewardNotification() {
    // With 3600 seconds left in the day, the reminder comes in 5400.
    remind(NOTIFICATION_DAILY_REWARD, ServerClock::getSecondsTillDayEnds() + DAILY_REWARD_DELAY,
           lang::NOTIFICATION_DAILY_REWARD_NAME, lang::NOTIFICATION_DAILY_REWARD_DESC);
}
