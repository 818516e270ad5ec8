// The picture of one room, put together from the pieces of the dungeon's art. Its origin is the room's centre.
//
// The piece that fits the exits is turned, and joints fill the corners where rooms form a ring. An art file may add
// pieces that are never turned: "Floor" marks, the "Face" of the walls, "Light", and props from "Prop1" on.
#pragma once

#include <set>

#include "model/dungeon/DungeonPlan.h"
#include "runtime/display/Clip.h"

class DungeonRef;

class DungeonRoomArt : public Sprite {
public:
    // The dungeon's art must have loaded. The piece shows a frame that is not `taken`, if it has one left.
    DungeonRoomArt(const DungeonRef& dungeon, const DungeonPlan& plan, const DungeonRoomData& room,
                   const std::set<int>& taken);

    // The frame of the piece; 0 when the art lacks it.
    int variant() const { return _variant; }
    // Props rise above the fog of their room, so they are hidden until it has been seen.
    void showProps(bool visible);
    // Hands out what is to be drawn above the figures, placed around the room's centre.
    std::vector<Ref<DisplayObject>> takeOverlays() { return std::exchange(_overlays, {}); }

private:
    // Null for a piece that the art lacks.
    Ref<Clip> getPiece(const std::string& name) const;
    // Adds a piece with its origin on a point of the room. Returns null for a piece that the art lacks.
    Ref<Clip> addPiece(const std::string& name, Point point = {}, int rotation = 0);
    void addCentered(const Ref<DisplayObject>& object, Point center);

    void addRoom(const DungeonRoomData& room, const std::set<int>& taken);
    void addConnector(int corner);
    void addFaces(const DungeonPlan& plan, const DungeonRoomData& room);
    void addProps();

    const DungeonRef& _dungeon;
    int _variant = 0;
    std::vector<Ref<DisplayObject>> _overlays, _props;
};
