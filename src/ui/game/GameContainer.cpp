/*
 * Layers are made when first asked for, yet stack by number whatever the order of the requests.
 */
#include "ui/game/GameContainer.h"

#include <algorithm>

void GameContainer::addToLayer(DisplayObject* object, int layer, bool front) {
    Sprite& parent = getLayer(layer);
    parent.addChildAt(object, front ? parent.childCount() : 0);
}

Sprite& GameContainer::getLayer(int layer) {
    if (int(_layers.size()) <= layer)
        _layers.resize(layer + 1);
    if (Ref<Sprite>& wanted = _layers[layer]; !wanted) {
        // Missing layers take no child index: with layers 0 and 5 made, layer 3 goes in at 1.
        auto below = std::count_if(_layers.begin(), _layers.begin() + layer, [](auto& other) { return bool(other); });
        wanted = make<Sprite>();
        wanted->setMouseEnabled(false);
        addChildAt(wanted.get(), int(below));
    }
    return *_layers[layer];
}
