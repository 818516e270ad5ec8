// What a room offers by itself, one thing at a time: the calendar, the news, gifts, the request for a rating, the
// bundle offer and the fishing reward. The hub's check chain asks it whenever no window is open.
#pragma once

#include "runtime/base/Object.h"

class Instance;

class ArrivalPopups : public Object {
public:
    // It belongs to the room.
    explicit ArrivalPopups(Instance& instance) : _instance(instance) {}

    // These return whether they opened something or started a request.
    // The popups of the arrival: due in a new room, and again after each of their own windows.
    bool checkDuePopups();
    // Unlocks the calendar and the news, and then goes through everything else.
    bool checkRest();

    // Call it each time the room comes onto the screen.
    void onShown() {
        _offerwallChecked = _offerChecked = false;
        _calendarShown.reset();
    }
    // Lets the next pass ask for offer-wall credits again.
    void resetOfferwallCheck() { _offerwallChecked = false; }

private:
    bool checkPopups();
    bool checkNews();
    bool checkForcedConsumables();
    bool checkLoginRewards();
    bool unlock(int step, int requirement);
    bool checkOffer();
    void checkOfferwall();
    bool checkFishingReward();

    Instance& _instance;
    bool _popupsDue = true;
    // Each is asked for once in a showing of the room; otherwise closing the error of a refusal would ask again.
    bool _offerwallChecked = false, _offerChecked = false;
    // The calendar opens once a day in a showing, and the fishing reward is asked for once a day. These are the days.
    std::optional<std::int64_t> _calendarShown, _fishingAsked;
};
