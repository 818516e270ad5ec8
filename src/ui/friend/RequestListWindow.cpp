/*
 * Shows requesters as sorted rows with buttons to accept or decline, and leaves the answers to the
 * derived window. A derived class hands over its people through setRequesters(), and a press comes
 * back to it through answer(). Which rows are answered is kept by character ID, apart from the
 * tiles, so the greying outlasts a new sort.
 */
#include "ui/friend/RequestListWindow.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/profile/ContactTile.h"
#include "ui/utility/ListView.h"

namespace {

class RequestTile : public ContactTile {
public:
    RequestTile(const Requester& requester, const std::function<void(bool accept)>& answer)
        : ContactTile("friend/RequestTile"),
          charID(requester.profile->charID) {
        showContact(*requester.profile, requester.online, false);
        showText("levelTxt", Util::numberFormat(requester.profile->level));
        onPress("acceptBtn", [answer] { answer(true); });
        onPress("declineBtn", [answer] { answer(false); });
    }

    void showAnswered() {
        for (const char* button : {"acceptBtn", "declineBtn"})
            Util::disableObject(&part<DisplayObject>(button));
    }

    const int charID;
};

// By Requester::Sort.
std::vector<DropdownObject> getSortOptions() {
    // The dropdown's index is cast straight to Requester::Sort, so the entries must keep the order
    // of that enum.
    return {{lang::UI_LOGIN()},     {lang::UI_LEVEL()},     {lang::UI_STATS()}, {lang::STAT_POWER()},
            {lang::STAT_STAMINA()}, {lang::STAT_AGILITY()}, {lang::UI_NAME()}};
}

}  // namespace

RequestListWindow::RequestListWindow(const std::string& layout, int sort)
    : GameSpriteWindow(layout),
      list(placeList({.rowHeight = ContactTile::HEIGHT})),
      sortDropdown(place("sortDropdown", make<Dropdown>(lang::UI_SORT(), getSortOptions()))) {
    showText("sortTxt", Util::formatLabel(lang::UI_SORT()));
    // Index 0 needs no call, and a stored value such as -1 leaves the dropdown as it was made.
    if (sort > 0 && sort <= Requester::SORT_NAME)
        sortDropdown.setSelectedIndex(sort);
    // Connected after the stored order is set: a CHANGE during construction would reach
    // saveSort(), which has no body until the derived class exists.
    sortDropdown.on(Event::CHANGE, this, [this] {
        showRows();
        saveSort(sortDropdown.selectedIndex());
    });
    onPress("declineAllBtn", &RequestListWindow::declineAll);
    listenForClose();
}

void RequestListWindow::setRequesters(std::vector<Requester> requesters) {
    _requesters = std::move(requesters);
    _answered.clear();
    showRows();
}

void RequestListWindow::markAnswered(int charID) {
    _answered.insert(charID);
    // A row without a tile is not reached here. It is greyed in showRows() when its tile is made.
    for (RequestTile* tile : list.madeTiles<RequestTile>())
        if (tile->charID == charID)
            tile->showAnswered();
}

void RequestListWindow::showRows() {
    Requester::sort(_requesters, Requester::Sort(sortDropdown.selectedIndex()));
    list.setRows(_requesters, [this](const Requester& requester) {
        const int charID = requester.profile->charID;
        // The answer keeps a copy of the ID, not the requester, whose place in _requesters changes
        // with each sort.
        const auto tile = make<RequestTile>(requester, [=, this](bool accept) { answer(charID, accept); });
        if (_answered.contains(charID))
            tile->showAnswered();
        return tile;
    });
    list.scrollToTop();
}
