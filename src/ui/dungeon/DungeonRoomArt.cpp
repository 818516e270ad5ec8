/*
 * Builds a room's picture once, in the constructor, by stacking pieces: the room itself, floor
 * marks, corner joints, then wall faces with their light and props. Children added later are drawn
 * over earlier ones, so the order of these steps is the order of the layers. Much is left to
 * chance, so the same room can look different each time it is built. Overlays are kept out of the
 * picture and wait for the caller to take them, while the props before the wall are also
 * remembered so that they can be hidden.
 */
#include "ui/dungeon/DungeonRoomArt.h"

#include <ranges>

#include "model/assets/ClipAsset.h"
#include "model/dungeon/DungeonRef.h"
#include "model/utility/Random.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/NestedClips.h"
#include "ui/dungeon/DungeonSizes.h"

namespace {

constexpr const char* OVERLAY_NAME = "overlay";
constexpr const char* PROP_NAME = "prop";

constexpr double FLOOR_MARK_CHANCE = 0.8;
// The plain wall is listed twice, so it comes up in two of four draws, and the lamp and the green
// wall in one each.
constexpr const char* WALL_FACES[] = {"wall", "wall", "lamp", "green"};
// From the room's centre: where the light of a wall's lamp falls, and where props stand before the wall.
constexpr Point LAMP_LIGHT{0, -84};
constexpr Point PROP_PLACES[] = {{-72, -96}, {72, -96}};

// The list must not be empty, since the highest index is its size minus 1.
template <class List>
auto anyOf(const List& list) {
    return list[Util::randomInt(0, int(std::size(list)) - 1)];
}

// Frames count from 1. With 4 frames and {1, 3} taken, the choice is between 2 and 4; once all are
// taken, any of the 4 may repeat.
int getAvailableFrame(int frames, const std::set<int>& taken) {
    std::vector<int> free;
    for (int frame = 1; frame <= frames; ++frame)
        if (!taken.contains(frame))
            free.push_back(frame);
    return free.empty() ? Util::randomInt(1, frames) : anyOf(free);
}

void showAnyFrame(Clip& piece) {
    piece.gotoAndStop(Util::randomInt(1, piece.totalFrames()));
}

}  // namespace

DungeonRoomArt::DungeonRoomArt(const DungeonRef& dungeon, const DungeonPlan& plan, const DungeonRoomData& room,
                               const std::set<int>& taken)
    : _dungeon(dungeon) {
    // A room without exits stays an empty sprite, and its variant stays 0.
    if (room.exitCount() == 0)
        return;
    addRoom(room, taken);
    // About four rooms in five get marks, turned by 0, 90, 180 or 270 degrees.
    if (Util::random() < FLOOR_MARK_CHANCE)
        if (const Ref<Clip> marks = addPiece("Floor", {}, 90 * Util::randomInt(0, 3)))
            showAnyFrame(*marks);
    for (int corner = 0; corner < 4; ++corner)
        if (plan.connects(room, DungeonRoomData::CORNERS[corner]))
            addConnector(corner);
    addFaces(plan, room);
    // A frame that was chosen must stay when the room starts its animations.
    Util::eachBelow(this, false, false, [](DisplayObject& child) {
        if (auto* piece = dynamic_cast<Clip*>(&child))
            piece->settle();
    });
}

Ref<Clip> DungeonRoomArt::getPiece(const std::string& name) const {
    return dynamic_cast<Clip*>(_dungeon.getAsset(name)->object());
}

Ref<Clip> DungeonRoomArt::addPiece(const std::string& name, Point point, int rotation) {
    const Ref<Clip> piece = getPiece(name);
    if (piece) {
        piece->setScale(DungeonSizes::NODE_SCALE);
        piece->setRotation(rotation);
        piece->setPosition(point.x, point.y);
        addChild(piece);
    }
    return piece;
}

// Centres the object by its visible bounds, wherever its own origin lies. The bounds are measured
// before the holder is scaled, hence the factor in the position: bounds from -10 with a width of
// 60 have their middle at 20, which scale 2 puts at 40, so the holder moves 40 to the left of the
// centre.
void DungeonRoomArt::addCentered(const Ref<DisplayObject>& object, Point center) {
    const Ref<Sprite> holder = make<Sprite>();
    holder->addChild(object);
    const Rectangle bounds = holder->bounds();
    constexpr double SCALE = DungeonSizes::NODE_SCALE;
    holder->setScale(SCALE);
    holder->setPosition(center.x - SCALE * (bounds.x + bounds.width / 2),
                        center.y - SCALE * (bounds.y + bounds.height / 2));
    addChild(holder);
}

// The piece's first child is its floor. Its still props move with the rotation, but stay upright.
void DungeonRoomArt::addRoom(const DungeonRoomData& room, const std::set<int>& taken) {
    const int rotation = anyOf(room.getDefinitionRotations());
    const Ref<Clip> piece = addPiece(room.getDefinitionName(), {}, rotation);
    if (!piece)
        return;
    _variant = getAvailableFrame(piece->totalFrames(), taken);
    piece->gotoAndStop(_variant);
    // A copy of the list, because the loop takes children out of the piece while it runs.
    const std::vector<Ref<DisplayObject>> children = piece->children();
    for (const Ref<DisplayObject>& child : children | std::views::drop(1)) {
        const auto* clip = dynamic_cast<Clip*>(child.get());
        // Outside the piece the overlay no longer inherits its turn and scale, so it is given both
        // itself.
        if (child->name() == OVERLAY_NAME) {
            child->removeFromParent();
            child->setRotation(rotation);
            child->setScale(DungeonSizes::OBJECT_SCALE);
            _overlays.push_back(child);
        } else if (clip && clip->totalFrames() == 1) {
            // The piece's matrix carries its turn and scale over to the prop's position only. At
            // scale 2, a prop 10 pixels from the origin lands 20 pixels from it, turned around the
            // centre but still upright. Clips with more frames stay in the piece and turn with it.
            addCentered(child, piece->matrix() * Point{child->x(), child->y()});
        }
    }
}

void DungeonRoomArt::addConnector(int corner) {
    const Ref<Clip> piece = getPiece("Connector");
    if (!piece)
        return;
    showAnyFrame(*piece);
    piece->settle();
    piece->setRotation(90 * corner);
    // Turns the props back by as much as the joint was turned: at corner 2 the joint has 180
    // degrees and its props -180, so they stand upright.
    Util::rotateChildrenByName(piece.get(), -90 * corner, PROP_NAME);
    constexpr double HALF = DungeonSizes::NODE_SIZE / 2;
    const DungeonStep step = DungeonRoomData::CORNERS[corner];
    // The size is read before addCentered doubles it, so the full width here is half the drawn
    // width. A joint 40 wide is drawn 80 wide with its centre 100 from the room's, and its outer
    // edge meets the room's edge at 140. This holds only while NODE_SCALE is 2.
    addCentered(piece, {step.across * (HALF - piece->width()), step.down * (HALF - piece->height())});
}

void DungeonRoomArt::addFaces(const DungeonPlan& plan, const DungeonRoomData& room) {
    // Each call adds a clip of its own, so a room can show a left, a right and a wall face
    // together.
    const auto addFace = [this](const std::string& label) {
        if (const Ref<Clip> face = addPiece("Face"))
            face->gotoAndStop(label);
    };
    // A joint in the upper corner on this side takes the place of the face.
    if (room.left && !plan.connects(room, {-1, -1}))
        addFace("left");
    if (room.right && !plan.connects(room, {1, -1}))
        addFace("right");
    // An exit upwards leaves no wall at the back, so there is no lamp either, and nothing for
    // props to stand before.
    if (room.up)
        return;
    const std::string wall = anyOf(WALL_FACES);
    addFace(wall);
    if (wall == "lamp")
        addPiece("Light", LAMP_LIGHT);
    addProps();
}

void DungeonRoomArt::addProps() {
    const auto nameOf = [](int number) { return "Prop" + std::to_string(number); };
    const Ref<ClipAsset> whole = _dungeon.getAsset();
    const auto* pieces = dynamic_cast<Sprite*>(whole->object());
    int count = 0;
    // Counting stops at the first missing number: with Prop1, Prop2 and Prop4 the count is 2, and
    // Prop4 is not used.
    while (pieces && pieces->findPart<Clip>(nameOf(count + 1)))
        ++count;
    // Each place is decided by itself, so a room gets none, one or two props. The shift is an even
    // number from -6 to 6, which puts the left prop between -78 and -66.
    for (const Point place : PROP_PLACES)
        if (count > 0 && Util::randomBoolean()) {
            const Ref<Clip> prop =
                addPiece(nameOf(Util::randomInt(1, count)), {place.x + 2 * Util::randomInt(-3, 3), place.y});
            showAnyFrame(*prop);
            _props.push_back(prop);
        }
}

// Reaches only the props from addProps; those that belong to the room's own piece are not
// affected.
void DungeonRoomArt::showProps(bool visible) {
    for (const Ref<DisplayObject>& prop : _props)
        prop->setVisible(visible);
}
