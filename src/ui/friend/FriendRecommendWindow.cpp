/*
 * Loads suggested players when it opens and again at each press of the refresh button, then shows
 * them as tiles with a button to add them. Each reply replaces all rows.
 */
#include "ui/friend/FriendRecommendWindow.h"

#include "dalcs/FriendDALC.h"
#include "model/language/LanguageLink.h"
#include "model/user/ContactOrder.h"
#include "server/CharacterConstants.h"
#include "ui/display/DisplayColor.h"
#include "ui/friend/FriendActions.h"
#include "ui/profile/CharacterSelectTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadList.h"

FriendRecommendWindow::FriendRecommendWindow()
    : GameSpriteWindow("friend/FriendRecommendWindow"),
      list(placeList({.rowHeight = ContactTile::HEIGHT})) {
    onPress("refreshBtn", &FriendRecommendWindow::doRefreshList);
    listenForClose();
    doRefreshList();
}

void FriendRecommendWindow::doRefreshList() {
    loadList(*this, list, FriendDALC::doFriendRecommend(), {"refreshBtn"}, "ui_no_suggestions"_text(),
             [this](const Message& reply) { showSuggestions(reply); });
}

void FriendRecommendWindow::showSuggestions(const Message& reply) {
    const auto suggestions = sortByLogin(CharacterData::listFromMessage<UserData>(reply, wire::CHARACTER_FRIENDS));
    std::vector<Ref<CharacterData>> profiles;
    for (const Ref<UserData>& suggestion : suggestions)
        profiles.push_back(suggestion->characterData());
    // The ranges are worked out once over all suggestions, so that the stats of each tile are
    // measured on the same scale. The lambda keeps its own copy, as `profiles` ends with this
    // method.
    list.setRows(suggestions, [this, ranges = StatRanges(profiles)](const Ref<UserData>& suggestion) {
        const auto tile = make<CharacterSelectTile>(suggestion->characterData(), suggestion->online(), lang::UI_ADD());
        tile->updateStats(ranges);
        // A plain pointer is enough, because the listener sits on the tile itself; a Ref would
        // make the tile hold itself.
        tile->on(Event::SELECT, this, [row = tile.get()] {
            // Disabled before the request goes out, so that a second press cannot send it twice.
            Util::disableObject(&row->selectBtn);
            doSendRequestByID(row->characterData->charID);
        });
        return tile;
    });
}
