// A place on a map, the campaign's or an expedition's. A subclass knows the player's progress, and adds what it shows
// of it. The layout has "placeholderAsset", where the art stands.
#pragma once

#include "model/zone/MapRef.h"
#include "ui/game/GameSpriteContainer.h"

// Sends Event::SELECT for a click while it is unlocked, Event::COMPLETE when its art has loaded, and Event::CHANGE
// while a developer drags it.
class MapNode : public GameSpriteContainer {
public:
    // The scale of the art of a map and of its nodes.
    static constexpr double SCALE = 2;

    MapNode(const std::string& layout, const Ref<MapNodeRef>& row);
    ~MapNode() override;

    const Ref<MapNodeRef> row;

    virtual bool unlocked() const = 0;
    virtual bool completed() const = 0;
    // Shows whether it is hidden, locked or open. With `tween`, a subclass may animate what has changed.
    virtual void doUpdate(bool tween);

    // Makes the art anew.
    void createAsset();
    Asset& asset() const { return *_asset; }
    // Acts as a click.
    void select();

private:
    void onAssetLoaded();
    void light(double brightness);
    void startDrag(const MouseEvent& event);
    void endDrag(Point start);

    Ref<Asset> _asset;
    // Takes the presses while there is no art.
    Ref<Shape> _spot;
};
