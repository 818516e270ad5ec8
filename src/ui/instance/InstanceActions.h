// What happens when the player has come up to something in a shared room: it gives its reward, or else tells its story
// once and then does what its type says.
#pragma once

#include "model/instance/InstanceObjectRef.h"

class ConsumableRef;
class Instance;
class InstanceObject;

class InstanceActions : public Object {
public:
    // It belongs to the room.
    explicit InstanceActions(Instance& instance) : _instance(instance) {}

    // Does nothing while the hall is being edited.
    void executeObject(InstanceObject& object);
    void doItemReward(const Ref<ItemRewardRef>& reward);
    // The last one that was used; null before the first.
    InstanceObject* object() const { return _object.get(); }

private:
    void executeObjectRef(const Ref<InstanceObjectRef>& object);
    void act(const InstanceObjectRef& object);
    void showStatueRanking(int objectType);

    Instance& _instance;
    Weak<InstanceObject> _object;
};
