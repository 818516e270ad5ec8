/*
 * Lists the character's chatIgnores and rebuilds all rows on each CHAT_CHANGE, so the open window
 * follows changes made elsewhere, such as in the profile that a row opens.
 */
#include "ui/chat/ChatIgnoresWindow.h"

#include "model/character/Character.h"
#include "model/chat/ChatPlayerData.h"
#include "model/language/TextKey.h"
#include "model/utility/Markup.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/game/ClickTile.h"
#include "ui/utility/ListView.h"

namespace {

class ChatIgnoreTile : public ClickTile {
public:
    explicit ChatIgnoreTile(const ChatPlayerData& player) : ClickTile("chat/ChatIgnoreTile") {
        showText("nameTxt", Util::verbatim(player.name));
        // The handler keeps its own copy of the id, as `player` is just a reference passed to the
        // constructor.
        on(Event::SELECT, this, [charID = player.charID] { showPlayer(charID); });
    }

private:
    bool silent() const override { return true; }
};

}  // namespace

ChatIgnoresWindow::ChatIgnoresWindow()
    : GameSpriteWindow("chat/ChatIgnoresWindow"),
      list(placeList({.rowHeight = 40, .empty = "ui_no_ignores"_text()})) {
    me().addEventListener(CharacterEvent::CHAT_CHANGE, this, &ChatIgnoresWindow::showRows);
    showRows();
    listenForClose();
}

void ChatIgnoresWindow::showRows() {
    list.setRows(me().chatIgnores.all(),
                 [](const Ref<ChatPlayerData>& player) { return make<ChatIgnoreTile>(*player); });
    // A rebuild goes back to the top, wherever the player had scrolled.
    list.scrollToTop();
}
