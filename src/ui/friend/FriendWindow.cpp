/*
 * Shows the friend list and leads to the windows for inviting, for suggestions and for waiting
 * requests. The window rebuilds all its rows when the friends or the requests change, while a
 * friend's tile redraws itself when only that contact changes. The requests share the list as one
 * extra row at its top.
 */
#include "ui/friend/FriendWindow.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/user/ContactOrder.h"
#include "model/utility/CountText.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/friend/FriendActions.h"
#include "ui/friend/FriendRecommendWindow.h"
#include "ui/friend/FriendRequestWindow.h"
#include "ui/friend/InviteByNameWindow.h"
#include "ui/game/ClickTile.h"
#include "ui/profile/ContactTile.h"
#include "ui/utility/ListView.h"

namespace {

class FriendTile : public ContactTile {
public:
    explicit FriendTile(const Ref<UserData>& contact) : ContactTile("friend/FriendTile"), _contact(contact) {
        // Listening to the contact itself lets a new level or online state redraw this row without
        // a rebuild of the list.
        contact->addEventListener(Event::CHANGE, this, &FriendTile::showFriend);
        showFriend();
    }

private:
    void showFriend() {
        showContact(*_contact->characterData(), _contact->online(), true);
        showText("levelTxt", lang::UI_CURRENT_LVL({Util::numberFormat(_contact->characterData()->level)}));
    }

    const Ref<UserData> _contact;
};

class FriendRequestViewTile : public ClickTile {
public:
    // The count is read once, here. It stays right because REQUEST_CHANGE makes the window build a
    // new tile. One request takes the singular text, two or more the plural.
    FriendRequestViewTile() : ClickTile("friend/FriendRequestViewTile") {
        const int count = int(me().requests.all().size());
        const TextValues values{Util::numberFormat(count)};
        showText("requestTxt",
                 count > 1 ? lang::UI_FRIEND_REQUESTS_COUNT(values) : lang::UI_FRIEND_REQUEST_COUNT(values));
        on(Event::SELECT, this, [] { DialogManager::showDialog(make<FriendRequestWindow>()); });
    }
};

}  // namespace

FriendWindow::FriendWindow()
    : GameSpriteWindow("friend/FriendWindow"),
      list(placeList({.rowHeight = ContactTile::HEIGHT, .empty = "ui_no_friends"_text()})) {
    for (const CharacterEvent::Type change : {CharacterEvent::FRIEND_CHANGE, CharacterEvent::REQUEST_CHANGE})
        me().addEventListener(change, this, &FriendWindow::showFriends);
    onPress("inviteBtn", [] {
        DialogManager::showDialog(make<InviteByNameWindow>(lang::UI_PLAYER(), lang::UI_ADD(), doSendRequestByName));
    });
    onPress("suggestBtn", [this] { DialogManager::showDialog(make<FriendRecommendWindow>(), {.parent = this}); });
    listenForClose();
    showFriends();
}

void FriendWindow::showFriends() {
    std::vector<Ref<UserData>> rows = sortByLogin(me().friends.all());
    // Counted before the extra row goes in: three friends and a waiting request make four rows but
    // still show a count of three.
    showText("countTxt", formatCount(double(rows.size()), VariableBook::friendsMax()));
    // Null stands for the row of the requests.
    if (!me().requests.all().empty())
        rows.insert(rows.begin(), nullptr);
    list.setRows(rows, [](const Ref<UserData>& contact) -> Ref<GameSpriteContainer> {
        if (contact)
            return make<FriendTile>(contact);
        return make<FriendRequestViewTile>();
    });
}
