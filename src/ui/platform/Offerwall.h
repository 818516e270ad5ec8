// The offer wall, where players earn credits with the tasks of partners.
#pragma once

// Nothing starts the offer-wall network in this edition.
constexpr bool offerwallAvailable() {
    return false;
}
// On phones only.
void showOfferwall();
// Asks the server for earned credits if the wall was opened, or with `force`. Returns whether it asked.
bool doCheckOfferwallCredits(bool force = false);
