// A container of numbered layers. What is drawn above what depends on the layers' numbers alone, never on the order in
// which things came. The one at the root of everything holds the layers named here; others number their own.
#pragma once

#include <vector>

#include "ui/game/GameSprite.h"

class GameContainer : public GameSprite {
public:
    enum Layer {
        LAYER_BACKGROUND,
        LAYER_PROJECT,
        LAYER_DIALOG,
        LAYER_UI,
        LAYER_TRANSITION,
        LAYER_CHAT_WINDOWS,
        LAYER_NOTIFICATION,
        LAYER_ERROR,
        LAYER_TOOLTIP,
        LAYER_TUTORIAL,
        LAYER_LOADING,
        LAYER_DEBUGGER
    };

    GameContainer() { setMouseEnabled(false); }

    // Above everything on the layer, or below it. An object leaves by its own remove().
    void addToLayer(DisplayObject* object, int layer, bool front = true);
    template <class T>
    void addToLayer(const Ref<T>& object, int layer, bool front = true) {
        addToLayer(object.get(), layer, front);
    }
    Sprite& getLayer(int layer);

private:
    // Nothing stands outside the layers.
    using GameSprite::addChild;
    using GameSprite::addChildAt;
    using GameSprite::removeChild;

    std::vector<Ref<Sprite>> _layers;
};
