// A prop or a person of a room, built from its row in the room's table. It repeats the row's actions in a loop.
#pragma once

#include "model/instance/InstanceObjectRef.h"
#include "runtime/display/Shape.h"
#include "ui/grid/GridObject.h"

class GuildHallCosmeticRef;
class Instance;

class InstanceObject : public GridObject {
public:
    InstanceObject(Instance& instance, GridTile* tile, const Ref<InstanceObjectRef>& objectRef);

    const Ref<InstanceObjectRef> objectRef;

    // The decoration that the guild has chosen for this place in its hall; null for any other object.
    Ref<GuildHallCosmeticRef> getCosmeticRef() const;

    void loadAssets() override;
    // Shows that decoration.
    void update() override;
    // Goes on with the next action.
    void checkActions() override;
    void clear() override;

private:
    void created() override;
    void onAssetLoaded();
    void setLight(DisplayObject* light);
    void showStatues();
    void showMissing(bool missing);
    void wait(const std::vector<std::string>& seconds);
    // These two give false when there is nothing to wait for.
    bool move(const std::string& tile);
    bool animate(const std::string& label);

    // A square in the place of art that the row does not name.
    const Ref<Shape> _missing;
    // Null unless the room has the leaders of an event for this type of object.
    Ref<DisplayObject> _statues;
    // What a lamp throws onto the ground, below all that stands there.
    Ref<DisplayObject> _light;
    // The number of the action that comes next.
    std::size_t _action = 0;
    // Whether the present action waits for the end of an animation.
    bool _animating = false;
};
