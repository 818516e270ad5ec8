/*
 * Adds two live signs to the friends button: how many friends are online, and whether requests
 * wait. Both are counted anew from the character's lists at each update(), which FRIEND_CHANGE and
 * REQUEST_CHANGE set off.
 */
#include "ui/menu/MenuInterfaceFriendsTile.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/user/UserData.h"
#include "model/utility/Numbers.h"

MenuInterfaceFriendsTile::MenuInterfaceFriendsTile()
    : MenuButton({.layout = "menu/MenuInterfaceFriendsTile",
                  .icon = "friends",
                  .text = lang::UI_FRIENDS(),
                  .requirement = getFeatureRequirement(Feature::FRIENDS),
                  .action = [] { showFeature(Feature::FRIENDS); }}) {
    for (CharacterEvent::Type change : {CharacterEvent::FRIEND_CHANGE, CharacterEvent::REQUEST_CHANGE})
        me().addEventListener(change, this, &MenuInterfaceFriendsTile::update);
}

void MenuInterfaceFriendsTile::update() {
    MenuButton::update();
    const auto online =
        std::ranges::count_if(me().friends.all(), [](const Ref<UserData>& user) { return user->online(); });
    // With nobody online the whole badge is hidden. Its text is still set, to the number 0, so no
    // old count is left in it.
    showPart("online", online > 0);
    showText(part<Sprite>("online").part<TextField>("onlineTxt"), Util::numberFormat(double(online)));
    showNotice("requestsIcon", !me().requests.all().empty());
}
