/*
 * Builds a character's figure from a packaged clip: the constructor sets gender, skin and hair on
 * the body parts, then lays the pieces of the equipment into the parts they name. wear() counts
 * the pieces still loading in _missing, and created() either finishes at once or shows a spinner
 * until onPieceLoaded() has counted down to zero. finish() then merges static neighbours into
 * single pictures, which needs their art loaded, and calls complete().
 */
#include "ui/character/CharacterPuppet.h"

#include <algorithm>

#include "model/assets/ImageAsset.h"
#include "model/character/CharacterLook.h"
#include "model/utility/Random.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/PictureLayers.h"
#include "runtime/layout/Layout.h"
#include "ui/utility/LoadingTile.h"

namespace {

constexpr const char *SHADOW = "shadow", *HEAD = "head", *SKIN = "skin", *HAIR = "hair", *OVERLAY = "overlay";
constexpr double LOADING_SCALE = 0.3;
constexpr double LOADING_OFFSET = -16;

void removeNamed(Sprite& part, const char* name) {
    part.removeChild(part.childNamed(name));
}

// Drops empty slots, and the head item if the look hides it. The order decides what lies on top,
// because wear() normally appends; the stable sort lets items of equal order keep their places in
// the look's list.
std::vector<Ref<EquipmentRef>> itemsOf(const CharacterLook& look) {
    std::vector<Ref<EquipmentRef>> items = look.equipment;
    std::erase_if(items, [&](const Ref<EquipmentRef>& item) {
        return !item || (!look.showHelm && item->equipmentType() == EquipmentRef::EQUIPMENT_TYPE_HEAD);
    });
    std::ranges::stable_sort(items, {}, [](const Ref<EquipmentRef>& item) { return item->build().order; });
    return items;
}

std::vector<EquipmentAssetRef> piecesOf(const EquipmentRef& item, const std::string& gender) {
    // This is a copy, so filtering and sorting leave the item's own build untouched.
    std::vector<EquipmentAssetRef> pieces = item.build().assets;
    std::erase_if(pieces, [&](const EquipmentAssetRef& piece) { return !piece.allowGender(gender); });
    std::ranges::stable_sort(pieces, {}, &EquipmentAssetRef::order);
    return pieces;
}

// The picture of an object that never changes it; null for any other object.
PictureLayer layerOf(const DisplayObject& child) {
    if (const ImageAsset* image = dynamic_cast<const ImageAsset*>(&child))
        return {image->picture(), {child.x(), child.y()}};
    if (child.name() != SKIN && child.name() != HAIR)
        return {};
    const auto* drawing = dynamic_cast<const Bitmap*>(static_cast<const Sprite&>(child).childAt(0));
    if (!drawing || !drawing->picture())
        return {};
    // The layer's place is the sum of both offsets less the pivot: a child at x 10 with its
    // drawing at x 2 and a pivot x of 5 gives 7.
    const Point pivot = drawing->picture()->pivot();
    return {
        drawing->picture(), {child.x() + drawing->x() - pivot.x, child.y() + drawing->y() - pivot.y}, child.filter()};
}

}  // namespace

CharacterPuppet::CharacterPuppet(const CharacterLook& look) {
    setTimeline(Layout::load("character/CharacterPuppet"));
    setObject(this);
    setBody(look);
    bool showHair = true;
    for (const Ref<EquipmentRef>& item : itemsOf(look))
        for (const EquipmentAssetRef& piece : piecesOf(*item, look.gender))
            if (Sprite* target = findPart<Sprite>(piece.bodyPart)) {
                wear(*item, piece, *target);
                // One piece that hides the hair is enough, whatever the other pieces say. A piece
                // whose body part was not found has no say.
                showHair &= piece.showHair;
            }
    if (!showHair)
        removeNamed(part<Sprite>(HEAD), HAIR);
}

CharacterPuppet::~CharacterPuppet() = default;

void CharacterPuppet::created() {
    ClipAsset::created();
    // Pieces may have finished loading since the constructor ran, so the count is looked at only
    // now.
    if (_missing > 0)
        setLoading(true);
    else
        finish();
    playAnimation(ANIMATION_IDLE);
}

// Frames are counted from 1, so skin colour 0 becomes frame 1. An ID out of range is clamped
// first: -3 also ends up on frame 1.
void CharacterPuppet::setBody(const CharacterLook& look) {
    // Others' looks come from the server.
    const int skinFrame = std::clamp(look.skinColorID, 0, CharacterLook::SKIN_COLORS_SPECIAL - 1) + 1;
    for (const Ref<DisplayObject>& child : children()) {
        Clip& bodyPart = static_cast<Clip&>(*child);
        // The gender's frame comes before the search for the skin, so that the skin is the one
        // belonging to that frame.
        bodyPart.gotoAndStop(look.gender);
        if (Clip* skin = dynamic_cast<Clip*>(bodyPart.childNamed(SKIN)))
            skin->gotoAndStop(skinFrame);
    }
    const Clip& head = part<Clip>(HEAD);
    Clip& hair = head.part<Clip>(HAIR);
    hair.gotoAndStop(look.hairID);
    hair.setFilter(CharacterLook::getHairColorFilter(look.hairColorID));
    _eyelids = &head.part<Clip>(OVERLAY);
    for (const char* state : {"half", "shut"})
        _eyelids->part<Clip>(state).gotoAndStop(skinFrame);
    // Figures must not all blink at the same moment.
    _eyelids->gotoAndPlay(Util::randomInt(1, _eyelids->totalFrames()));
}

void CharacterPuppet::wear(EquipmentRef& item, const EquipmentAssetRef& piece, Sprite& part) {
    const Ref<Asset> asset = piece.getAsset();
    // The item's address marks its art: flatten() and setEquipmentVisibility() compare it to find
    // the pieces of one item.
    asset->data = &item;
    // The pictures are much wider than what they show.
    asset->setMouseEnabled(false);
    asset->setMouseChildren(false);
    // The eyelids go together with the skin. Their clip lives on in _eyelids, so stopOverlays()
    // can still be called.
    if (!piece.showSkin)
        for (const char* name : {SKIN, OVERLAY})
            removeNamed(part, name);
    // A piece under the skin goes to the very bottom, so of two such pieces the later one lies
    // beneath the earlier one.
    part.addChildAt(asset.get(), piece.underSkin ? 0 : part.childCount());
    // If the weapon has several pieces, the last one stays here. They all share the same data, by
    // which flatten() recognizes each of them.
    if (item.equipmentType() == EquipmentRef::EQUIPMENT_TYPE_MAINHAND)
        _mainhandAsset = asset;
    if (item.equipmentType() == EquipmentRef::EQUIPMENT_TYPE_PET)
        _petAsset = asset;
    if (asset->loaded())
        return;
    ++_missing;
    asset->addEventListener(Event::COMPLETE, this, &CharacterPuppet::onPieceLoaded);
}

void CharacterPuppet::onPieceLoaded() {
    // The count can reach zero before created() has made a spinner. Nothing happens then, and
    // created() calls finish() itself, so it is not run twice.
    if (--_missing == 0 && _loadingTile) {
        // The spinner has to go first, because finish() treats each child as a body part.
        setLoading(false);
        finish();
    }
}

// Leaves only the shadow to be seen, and a turning ring.
void CharacterPuppet::setLoading(bool loading) {
    for (const Ref<DisplayObject>& part : children())
        if (part->name() != SHADOW)
            part->setVisible(!loading);
    // The temporary that exchange() returns keeps the tile alive until removeChild() is done with
    // it.
    if (!loading)
        return removeChild(std::exchange(_loadingTile, nullptr).get());
    _loadingTile = make<LoadingTile>();
    _loadingTile->setScale(LOADING_SCALE);
    _loadingTile->setY(LOADING_OFFSET);
    _loadingTile->play();
    addChild(_loadingTile);
}

void CharacterPuppet::finish() {
    for (const Ref<DisplayObject>& part : children())
        flatten(static_cast<Clip&>(*part));
    complete();
}

// Adjacent static parts are merged into one picture. The weapon and the pet stay separate, because other code looks
// them up.
void CharacterPuppet::flatten(Clip& part) {
    std::vector<PictureLayer> layers;
    std::vector<Ref<DisplayObject>> merged;
    auto merge = [&] {
        // Without a merged picture the children stay as they are. Otherwise the new bitmap takes
        // the place of the first one, which keeps the drawing order.
        if (Ref<Picture> picture = mergeLayers(layers)) {
            part.addChildAt(make<Bitmap>(picture).get(), part.childIndex(merged.front().get()));
            for (const Ref<DisplayObject>& child : merged)
                part.removeChild(child.get());
        }
        layers.clear();
        merged.clear();
    };
    // A child that cannot be merged closes the current group. Static skin and armour, then a
    // weapon, then static hair and a hat end up as three children: a picture, the weapon and a
    // second picture.
    for (const Ref<DisplayObject>& child : part.children()) {
        PictureLayer layer = layerOf(*child);
        const auto* piece = dynamic_cast<const Asset*>(child.get());
        const bool ofWeapon = piece && _mainhandAsset && piece->data == _mainhandAsset->data;
        if (!layer.picture || ofWeapon || child == _petAsset) {
            merge();
            continue;
        }
        layers.push_back(std::move(layer));
        merged.push_back(child);
    }
    merge();
    part.settle();
}

void CharacterPuppet::stopOverlays() {
    _eyelids->gotoAndStop(1);
}

// Finds only art that is still a child of its own. The weapon qualifies because flatten() leaves
// it out, while pieces merged into a bitmap are no longer found.
void CharacterPuppet::setEquipmentVisibility(const EquipmentRef& item, bool visible) {
    for (const Ref<DisplayObject>& part : children())
        for (const Ref<DisplayObject>& piece : static_cast<Sprite&>(*part).children())
            if (Asset* asset = dynamic_cast<Asset*>(piece.get()); asset && asset->data == &item)
                asset->setVisible(visible);
}

void CharacterPuppet::ride() {
    removeChild(childNamed(SHADOW));
    removeChild(childNamed("rightFoot"));
}

void CharacterPuppet::clear() {
    for (const Ref<DisplayObject>& part : children())
        static_cast<Sprite&>(*part).removeAllChildren();
    ClipAsset::clear();
}
