/*
 * Dresses a teammate for the selection list: a press on the frame opens the teammate's own view,
 * while the button only sends Event::SELECT and leaves the choice to the window that built the
 * tile.
 */
#include "ui/team/TeamSelectTile.h"

#include <fmt/format.h>

#include "Main.h"
#include "model/assets/Asset.h"
#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "ui/display/Screen.h"
#include "ui/team/TeamOpeners.h"

TeamSelectTile::TeamSelectTile(const TeammateData& teammate, const TeamRules& rules, const StatRanges& ranges)
    : GameSpriteContainer("team/TeamSelectTile"),
      object(place("object", make<TeamObject>(teammate, rules))) {
    object.updateStats(ranges);
    DisplayObject& frame = part<DisplayObject>("frame");
    frame.setHandCursor(true);
    lightUp(frame);
    frame.addEventListener(MouseEvent::RIGHT_CLICK, this, &TeamSelectTile::toggleFigureDrag);
    onPress(frame, [teammate] { showTeammate(teammate); });
    onPress("selectBtn", [this] { dispatchEvent(Event::SELECT); });
}

void TeamSelectTile::toggleFigureDrag(const MouseEvent& event) {
    Asset* figure = object.figure();
    // Outside testing the right click does nothing, and a teammate without art has no figure to
    // drag.
    if (!AppInfo::TESTING || !figure)
        return;
    _draggingFigure = !_draggingFigure;
    if (!_draggingFigure) {
        Screen::STAGE().off(MouseEvent::MOVE, this);
        const Point offset = object.figureOffset();
        return Main::debug(fmt::format("ID {} = {} / {}", object.data.id, offset.x, offset.y));
    }
    // Both starting points are taken once, so the cut to whole pixels does not add up over many
    // moves. A figure at 10, grabbed at 100, stands at 17 when the pointer is at 107.6.
    const Point grabbed = globalToLocal(event.stagePoint), home{figure->x(), figure->y()};
    Screen::STAGE().on(MouseEvent::MOVE, this, [=, this](const MouseEvent& move) {
        const Point pointer = globalToLocal(move.stagePoint);
        figure->setPosition(home.x + int(pointer.x - grabbed.x), home.y + int(pointer.y - grabbed.y));
    });
}
