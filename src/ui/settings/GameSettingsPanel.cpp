/*
 * Collects the rows in _tiles while a derived constructor runs, then created() hands them to the
 * list together, so a row added later isn't stacked.
 */
#include "ui/settings/GameSettingsPanel.h"

#include "ui/utility/CheckBox.h"
#include "ui/utility/ListView.h"

namespace {

constexpr double ROW_MARGIN = 14, ROW_INDENT = 40, ROW_PADDING = 3;

}  // namespace

GameSettingsPanel::GameSettingsPanel() : GameSprite("settings/GameSettingsPanel"), list(placeList({})) {}

void GameSettingsPanel::created() {
    GameSprite::created();
    list.stackTiles(_tiles);
}

void GameSettingsPanel::addTile(GameScreen& widget, bool indented, double gap) {
    const Ref<GameSpriteContainer> row = make<GameSpriteContainer>();
    row->setMouseEnabled(false);
    row->addChild(&widget);
    widget.setPosition(ROW_MARGIN + (indented ? ROW_INDENT : 0), ROW_PADDING);
    // A widget 30 high with a gap of 5 gets a row of 30 + 6 + 5 = 41.
    row->setBox(Rectangle{0, 0, list.width(), widget.box().height + 2 * ROW_PADDING + gap});
    _tiles.push_back(row);
}

CheckBox& GameSettingsPanel::addCheckBox(const std::string& label, bool checked, bool indented) {
    const Ref<CheckBox> box = make<CheckBox>(label, checked);
    addTile(*box, indented);
    // Needs the x that addTile() sets: in a list 400 wide, an indented box at 54 becomes 332 wide.
    box->setWidth(list.width() - box->x() - ROW_MARGIN);
    return *box;
}
