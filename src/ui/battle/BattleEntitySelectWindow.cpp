#include "ui/battle/BattleEntitySelectWindow.h"

#include "dalcs/BattleDALC.h"
#include "runtime/display/Shape.h"
#include "runtime/text/TextField.h"
#include "ui/battle/BattleField.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/DragSwap.h"

BattleEntitySelectWindow::BattleEntitySelectWindow(BattleField& field, const BattleEntities& entities,
                                                   const std::string& prompt, Picked picked)
    : GameSpriteContainer("battle/BattleEntitySelectWindow"),
      _field(&field),
      _entities(entities),
      _picked(std::move(picked)) {
    const Sprite& heading = part<Sprite>("prompt");
    TextField& selectTxt = heading.part<TextField>("selectTxt");
    DisplayObject& strip = heading.part<DisplayObject>("selectBG");
    showText(selectTxt, prompt);
    strip.setWidth(2 * roundHalfUp(selectTxt.textWidth() / 2) + 200);
    strip.setX(-strip.width() / 2);
    if (!_picked)
        _drag = make<DragSwap>(DragSwap::Options{
            .swapped =
                [this](DisplayObject& first, DisplayObject& second) {
                    swap(static_cast<BattleEntity&>(first), static_cast<BattleEntity&>(second));
                },
            .dragging = [](DisplayObject& entity,
                           bool dragged) { static_cast<BattleEntity&>(entity).setDragged(dragged); }});
    for (const Ref<BattleEntity>& entity : _entities) {
        entity->setPosition(entity->home.x, entity->home.y);
        entity->setLayer(layer);
        entity->setClickable(!_drag);
        if (_drag)
            _drag->add(*entity, entity->hitbox);
        else
            entity->on(Event::SELECT, this, [this, &picked = *entity] { _picked(picked); });
    }
    onPress("exitBtn", &BattleEntitySelectWindow::remove);
    onPress("cancelBtn", &BattleEntitySelectWindow::remove);
    listenForBack(this, &BattleEntitySelectWindow::remove);
    BattleEntitySelectWindow::center();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &BattleEntitySelectWindow::center);
}

BattleEntitySelectWindow::~BattleEntitySelectWindow() = default;

// The layer lies exactly over the field, so the combatants keep their coordinates.
void BattleEntitySelectWindow::center() {
    Util::center(&backdrop);
    Util::addBG(backdrop, 0.8);
    layer.setPosition(BattleField::origin().x, BattleField::origin().y);
    Util::reposition(&part<DisplayObject>("prompt"), Util::POSITION_TOP_CENTER);
    Util::reposition(&part<DisplayObject>("exitBtn"), Util::POSITION_TOP_RIGHT);
    Util::reposition(&part<DisplayObject>("cancelBtn"), Util::POSITION_BOTTOM_CENTER);
}

void BattleEntitySelectWindow::doSelectIndex(int index) {
    if (!_picked || index < 0 || index >= int(_entities.size()))
        return;
    BattleEntities fromLeft = _entities;
    std::ranges::stable_sort(fromLeft, {}, &BattleEntity::x);
    _picked(*fromLeft[index]);
}

void BattleEntitySelectWindow::checkTutorial() {
    if (_entities.empty() || !stage())
        return;
    const BattleEntity& first = *_entities.front();
    const Point above{first.hitbox.x(), first.hitbox.y() - first.hitbox.height() / 2};
    Tutorial::showStep(Tutorial::BATTLE_TARGET_SELECT, {.arrow = Tutorial::DOWN,
                                                        .point = Tutorial::pointOf(first, above),
                                                        .shadow = false,
                                                        .mouse = MouseEvent::DOWN,
                                                        .save = false});
}

// The order names the whole side, from the front line backwards. The two stand in their new places from now on, which
// become their homes when the server agrees.
void BattleEntitySelectWindow::swap(BattleEntity& first, BattleEntity& second) {
    if (first.attacker != second.attacker)
        return;
    std::vector<int> order;
    for (const Ref<BattleEntity>& entity : _field->getTeam(first.attacker))
        order.push_back(entity == &first ? second.index : entity == &second ? first.index : entity->index);
    first.setPosition(second.home.x, second.home.y);
    second.setPosition(first.home.x, first.home.y);
    BattleDALC::doOrder(order);
}

void BattleEntitySelectWindow::remove() {
    if (!parent())
        return;
    if (_drag)
        _drag->clear();
    for (const Ref<BattleEntity>& entity : _entities) {
        entity->setClickable(false);
        entity->off(Event::SELECT, this);
        _field->takeBack(*entity);
    }
    Tutorial::clear();
    GameSpriteContainer::remove();
}
