// The sign-in platforms that are linked to a player's account. Each link can be switched on and off.
#pragma once

#include "model/admin/AccountHistory.h"
#include "model/language/LanguageLink.h"
#include "ui/admin/AdminToolWindow.h"
#include "ui/utility/ListView.h"

class AdminCharacterPlatformsWindow : public AdminToolWindow {
public:
    AdminCharacterPlatformsWindow(int charID, const std::vector<CharacterPlatformData>& platforms);

    void setPlatforms(const std::vector<CharacterPlatformData>& platforms);

    // Sends a request that changes a link, for `sender`. A success redraws the open list and the player's record, and
    // then runs `done`. With `links`, the request is one that can meet a link to another character.
    static void changeLink(GameScreen& sender, const Ref<Request>& request, bool links,
                           std::function<void()> done = {});

private:
    void toggle(const CharacterPlatformData& link);

    const int _charID;

    ListView& list = placeList({.rowHeight = 50, .empty = lang::UI_NONE()});
};
