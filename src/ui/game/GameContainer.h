// A container of numbered layers. The drawing order depends only on the layers' numbers. The root container has the
// layers named here; other containers number their own.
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

    // Adds the object at the front or the back of a layer. It is removed by its own remove().
    void addToLayer(DisplayObject* object, int layer, bool front = true);
    template <class T>
    void addToLayer(const Ref<T>& object, int layer, bool front = true) {
        addToLayer(object.get(), layer, front);
    }
    Sprite& getLayer(int layer);

private:
    // Hidden, because every child belongs to a layer.
    using GameSprite::addChild;
    using GameSprite::addChildAt;
    using GameSprite::removeChild;

    std::vector<Ref<Sprite>> _layers;
};
