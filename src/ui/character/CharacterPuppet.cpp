#include "ui/character/CharacterPuppet.h"

#include <algorithm>

#include "model/character/CharacterLook.h"
#include "model/utility/Random.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/PictureLayers.h"
#include "runtime/layout/Layout.h"
#include "ui/assets/ImageAsset.h"
#include "ui/utility/LoadingTile.h"

namespace {

constexpr const char *SHADOW = "shadow", *SKIN = "skin", *HAIR = "hair", *OVERLAY = "overlay";
// The pictures of an overlay, each in every colour of the skin.
constexpr const char* LIDS[] = {"half", "shut"};
constexpr double LOADING_SCALE = 0.3;
constexpr double LOADING_OFFSET = -16;

Clip* clipIn(const Sprite& part, const char* name) {
    return dynamic_cast<Clip*>(part.childNamed(name));
}

std::vector<Ref<EquipmentRef>> itemsOf(const CharacterLook& look) {
    std::vector<Ref<EquipmentRef>> items = look.equipment;
    std::erase_if(items, [&](const Ref<EquipmentRef>& item) {
        return !item || (!look.showHelm && item->equipmentType() == EquipmentRef::EQUIPMENT_TYPE_HEAD);
    });
    std::ranges::stable_sort(items, {}, [](const Ref<EquipmentRef>& item) { return item->build().order; });
    return items;
}

std::vector<EquipmentAssetRef> piecesOf(const EquipmentRef& item, const std::string& gender) {
    std::vector<EquipmentAssetRef> pieces = item.build().assets;
    std::erase_if(pieces, [&](const EquipmentAssetRef& piece) { return !piece.allowGender(gender); });
    std::ranges::stable_sort(pieces, {}, &EquipmentAssetRef::order);
    return pieces;
}

// What shows one picture and never changes it; no picture for anything else.
PictureLayer layerOf(const DisplayObject& child) {
    if (const ImageAsset* image = dynamic_cast<const ImageAsset*>(&child))
        return {image->picture(), {child.x(), child.y()}};
    if (child.name() != SKIN && child.name() != HAIR)
        return {};
    const auto* drawing = dynamic_cast<const Bitmap*>(static_cast<const Sprite&>(child).childAt(0));
    if (!drawing || !drawing->picture())
        return {};
    const Point pivot = drawing->picture()->pivot();
    return {
        drawing->picture(), {child.x() + drawing->x() - pivot.x, child.y() + drawing->y() - pivot.y}, child.filter()};
}

}  // namespace

CharacterPuppet::CharacterPuppet(const CharacterLook& look) {
    setTimeline(Layout::load("character/CharacterPuppet"));
    setObject(this);
    setBody(look);
    for (const Ref<EquipmentRef>& item : itemsOf(look))
        for (const EquipmentAssetRef& piece : piecesOf(*item, look.gender))
            if (Sprite* part = findPart<Sprite>(piece.bodyPart))
                wear(*item, piece, *part);
}

CharacterPuppet::~CharacterPuppet() = default;

void CharacterPuppet::created() {
    ClipAsset::created();
    if (_missing > 0)
        setLoading(true);
    else
        finish();
    playAnimation(ANIMATION_IDLE);
}

void CharacterPuppet::setBody(const CharacterLook& look) {
    for (const Ref<DisplayObject>& child : children()) {
        Clip& part = static_cast<Clip&>(*child);
        part.gotoAndStop(look.gender);
        if (Clip* skin = clipIn(part, SKIN))
            skin->gotoAndStop(look.skinColorID + 1);
        if (Clip* hair = clipIn(part, HAIR)) {
            hair->gotoAndStop(look.hairID);
            hair->setFilter(CharacterLook::getHairColorFilter(look.hairColorID));
            _hair = hair;
        }
        if (Clip* overlay = clipIn(part, OVERLAY)) {
            for (const char* name : LIDS)
                overlay->part<Clip>(name).gotoAndStop(look.skinColorID + 1);
            overlay->gotoAndPlay(Util::randomInt(1, overlay->totalFrames()));
            _overlays.push_back(overlay);
        }
    }
}

void CharacterPuppet::wear(EquipmentRef& item, const EquipmentAssetRef& piece, Sprite& part) {
    const Ref<Asset> asset = piece.getAsset();
    asset->data = &item;
    // The pictures are much wider than what they show.
    asset->setMouseEnabled(false);
    asset->setMouseChildren(false);
    if (!piece.showSkin)
        for (const char* name : {SKIN, OVERLAY})
            part.removeChild(part.childNamed(name));
    if (!piece.showHair && _hair)
        _hair->setVisible(false);
    part.addChildAt(asset.get(), piece.underSkin ? 0 : part.childCount());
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
    if (--_missing == 0 && _loadingTile) {
        setLoading(false);
        finish();
    }
}

// Leaves only the shadow to be seen, and a turning ring.
void CharacterPuppet::setLoading(bool loading) {
    for (const Ref<DisplayObject>& part : children())
        if (part->name() != SHADOW)
            part->setVisible(!loading);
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
        flatten(static_cast<Sprite&>(*part));
    complete();
}

// Neighbours that never change become one picture. The weapon and the pet stay apart: others look for them.
void CharacterPuppet::flatten(Sprite& part) {
    std::vector<PictureLayer> layers;
    std::vector<Ref<DisplayObject>> merged;
    auto merge = [&] {
        if (Ref<Picture> picture = mergeLayers(layers)) {
            part.addChildAt(make<Bitmap>(picture).get(), part.childIndex(merged.front().get()));
            for (const Ref<DisplayObject>& child : merged)
                part.removeChild(child.get());
        }
        layers.clear();
        merged.clear();
    };
    for (const Ref<DisplayObject>& child : part.children()) {
        if (!child->visible()) {
            part.removeChild(child.get());
            continue;
        }
        PictureLayer layer = layerOf(*child);
        if (!layer.picture || child == _mainhandAsset || child == _petAsset) {
            merge();
            continue;
        }
        layers.push_back(std::move(layer));
        merged.push_back(child);
    }
    merge();
}

void CharacterPuppet::stopOverlays() {
    for (Clip* overlay : _overlays)
        overlay->gotoAndStop(1);
}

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
