/*
 * Loads the rows when the window is created, and again on the refresh button or on Enter in the
 * limit field. Each time doRefresh reads the limit, a derived class builds the request, and
 * loadList runs it and passes the reply to showRows.
 */
#include "ui/utility/LatestListWindow.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Parse.h"
#include "model/utility/Strings.h"
#include "ui/utility/LoadList.h"

LatestListWindow::LatestListWindow(const std::string& layout, double rowHeight)
    : GameSpriteWindow(layout),
      list(placeList({.rowHeight = rowHeight})),
      _form(make<Form>(std::vector{&limitTxt}, this, [this] { doRefresh(); })) {
    limitTxt.setMaxChars(3);
    limitTxt.setAllowed(Util::NUMBER_RESTRICTIONS);
    limitTxt.setText(std::to_string(DEFAULT_LIMIT));
    onPress("refreshBtn", &LatestListWindow::doRefresh);
    listenForClose();
}

void LatestListWindow::created() {
    GameSpriteWindow::created();
    // The first load cannot be made in the constructor, where the derived class's requestRows does
    // not exist yet.
    doRefresh();
}

void LatestListWindow::doRefresh() {
    loadList(*this, list, requestRows(Util::parseInteger(limitTxt.text())), {"refreshBtn"}, lang::UI_NONE(),
             [this](const Message& reply) { showRows(reply); });
}
