/*
 * Lists guilds by name and lets the player apply to them from their rows. The opening of the
 * window, both buttons and the form all run doList(), which replaces the rows with the reply. The
 * hint in the search field is real text, so _hint decides whether that text counts as a search.
 */
#include "ui/guild/GuildApplicationWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"
#include "ui/display/DisplayColor.h"
#include "ui/guild/GuildActions.h"
#include "ui/guild/GuildInfoTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadList.h"

namespace {

class GuildApplicationTile : public GuildInfoTile {
public:
    explicit GuildApplicationTile(const GuildInfo& guild) : GuildInfoTile("guild/GuildApplicationTile", guild) {
        // The ID is copied, because the press comes long after the constructor's reference to the
        // guild.
        onPress("applyBtn", [this, guildID = guild.id] {
            // Disabled before the request, so that a second press cannot apply again. Only a new
            // list brings a fresh button.
            Util::disableObject(&part<DisplayObject>("applyBtn"));
            doGuildApply(guildID);
        });
    }
};

}  // namespace

GuildApplicationWindow::GuildApplicationWindow()
    : GameSpriteWindow("guild/GuildApplicationWindow"),
      list(placeList({.rowHeight = GuildInfoTile::HEIGHT})),
      _form(make<Form>(std::vector{&searchTxt}, this, [this] { doList(); })) {
    searchTxt.setText(Util::getRawString(lang::UI_SEARCH()));
    searchTxt.setMaxChars(VariableBook::guildNameLength());
    searchTxt.addEventListener(MouseEvent::DOWN, this, &GuildApplicationWindow::clearHint);
    onPress("searchBtn", &GuildApplicationWindow::doList);
    onPress("refreshBtn", &GuildApplicationWindow::doList);
    listenForClose();
    doList();
}

void GuildApplicationWindow::clearHint() {
    // The exchange lets only the first press empty the field. Later presses find false and leave
    // the typed name alone.
    if (!std::exchange(_hint, false))
        return;
    searchTxt.setText({});
    searchTxt.setTextColor(0xFFFFFF);
}

void GuildApplicationWindow::doList() {
    // While the hint is showing, an empty name is sent in its place, as in the first list that the
    // constructor loads.
    loadList(*this, list, GuildDALC::doList(_hint ? "" : searchTxt.text()), {"searchBtn", "refreshBtn"},
             "ui_no_guilds"_text(), [this](const Message& reply) {
                 list.setRows(GuildInfo::listFromMessage(reply),
                              [](const GuildInfo& guild) { return make<GuildApplicationTile>(guild); });
             });
}
