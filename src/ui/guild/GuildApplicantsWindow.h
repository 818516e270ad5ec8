// The players who have applied to the guild. It closes when the player may no longer answer them.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "ui/friend/RequestListWindow.h"

class GuildApplicantsWindow : public RequestListWindow {
public:
    explicit GuildApplicantsWindow(const Ref<CharacterGuildData>& guild);

private:
    void doApplicationsLoad();
    void answer(int charID, bool accept) override;
    void declineAll() override;
    void saveSort(int sort) override;
};
