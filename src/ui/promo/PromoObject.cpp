/*
 * Builds a promotion in two stages. The constructor sets up a background panel and starts the
 * loading icon, and createAssets makes the picture and the figures later. None of these is put on
 * the panel until the picture reports that it has loaded; then the picture, the figures and the
 * texts are added and the icon goes. A figure can finish loading before or after that, so each one
 * triggers its own attempt to start the idle animations.
 */
#include "ui/promo/PromoObject.h"

#include "model/assets/ClipAsset.h"
#include "ui/display/NestedClips.h"
#include "ui/game/GameText.h"
#include "ui/utility/Panel.h"

PromoObject::PromoObject(const Ref<PromoRef>& promoRef, Point size, bool clickable, const std::string& layout)
    : GameItemSprite(layout),
      promoRef(promoRef),
      _panel(make<Panel>()) {
    promoRef->loadAssets();
    _panel->setWidth(size.x);
    _panel->setHeight(size.y);
    _panel->addBG();
    // Moves the origin to the middle: a panel of 400 by 200 lies at (-200, -100).
    _panel->setPosition(-size.x / 2, -size.y / 2);
    // Index 0 puts the panel behind the layout's parts, so its background does not cover the
    // loading icon.
    addChildAt(_panel.get(), 0);
    loadingIcon.setMouseEnabled(false);
    loadingIcon.gotoAndPlay(1);
    if (!clickable)
        return;
    setHandCursor(true);
    setMouseChildren(false);
    lightUp(*this, 0.15);
}

PromoObject::~PromoObject() = default;

void PromoObject::createAssets() {
    if (_picture)
        return;
    for (const PromoObjectRef& object : promoRef->objects)
        if (const Ref<Asset> asset = object.displayRef->getAsset(true)) {
            // The offset is added to the asset's own position: an asset at (5, 0) with an offset
            // of (10, 20) ends at (15, 20).
            asset->setPosition(asset->x() + object.position.x, asset->y() + object.position.y);
            _objects.push_back(asset);
            asset->whenLoaded(this, &PromoObject::animateObjects);
        }
    _picture = promoRef->getAsset();
    _picture->whenLoaded(this, &PromoObject::onPictureLoaded);
}

// Clips that are still loading, or play already, ignore the call.
void PromoObject::animateObjects() {
    for (const Ref<Asset>& object : _objects)
        if (auto* clip = dynamic_cast<ClipAsset*>(object.get()); clip && clip->loaded())
            clip->playAnimation(ClipAsset::ANIMATION_IDLE);
}

void PromoObject::onPictureLoaded() {
    // A clip keeps its own size; other pictures are stretched to fill the panel.
    if (_picture->object() && !dynamic_cast<ClipAsset*>(_picture.get())) {
        _picture->setWidth(_panel->width());
        _picture->setHeight(_panel->height());
    }
    // The order of adding is the drawing order: picture at the back, figures above it, texts in
    // front.
    _panel->add(_picture.get());
    for (const Ref<Asset>& object : _objects)
        _panel->add(object.get());
    for (const GameTextRef& text : promoRef->texts)
        _panel->add(make<GameText>(text).get());
    Util::playChildren(_picture.get(), true);
    loadingIcon.removeFromParent();
}
