#include "ui/instance/InstanceMovement.h"

#include "extensions/InstanceExtension.h"
#include "model/character/CharacterData.h"
#include "model/utility/Random.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayPlace.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceActions.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// How long a held pointer leads the way, in milliseconds.
constexpr int MOUSE_TIME_LIMIT = 60000;
// How many tiles before an object the player stops.
constexpr int OBJECT_DISTANCE = 2;

bool isSpot(const InstanceObject& object) {
    return object.objectRef->type == InstanceObjectRef::OBJECT_TYPE_FISHING_MODE;
}

}  // namespace

InstanceMovement::InstanceMovement(Instance& instance)
    : GridMovement(instance, MOUSE_TIME_LIMIT),
      _instance(instance) {}

bool InstanceMovement::press(GridObject* object) {
    if (const auto* player = dynamic_cast<InstancePlayer*>(object))
        showPlayer(player->characterData()->charID);
    else if (auto* thing = dynamic_cast<InstanceObject*>(object))
        moveToObject(*thing);
    else
        return false;
    return true;
}

void InstanceMovement::onWalk(const GridTile& end) {
    _instance.extension->doPlayerMovement(end.id, _instance.focus()->speedMult());
}

void InstanceMovement::use(GridObject& object) {
    if (auto& thing = static_cast<InstanceObject&>(object);
        isSpot(thing) || (!DialogManager::blocksGame() && !Tutorial::hasPopup()))
        _instance.actions->executeObject(thing);
}

void InstanceMovement::setMovement(bool allowed) {
    _allowed = allowed;
    if (!allowed)
        halt();
}

void InstanceMovement::moveToObject(InstanceObject& object) {
    GridMovement::moveToObject(object, isSpot(object) ? 0 : OBJECT_DISTANCE);
}

bool InstanceMovement::moveToObjectRefType(int type, Choice choice) {
    const std::vector<InstanceObject*> objects = _instance.getObjectsByRefType(type);
    if (objects.empty())
        return false;
    InstanceObject* chosen = objects[Util::randomInt(0, int(objects.size()) - 1)];
    if (choice == CLOSEST && _instance.focus())
        chosen = *std::ranges::min_element(objects, {}, [this](const InstanceObject* object) {
            return Util::getDistance(_instance.focus()->gridPoint(), object->gridPoint());
        });
    if (!chosen->tile())
        return false;
    moveToObject(*chosen);
    return true;
}
