// An effect of a battle: a burst of small squares, a clip that plays once, or both.
#pragma once

#include "model/battle/ParticleSettings.h"
#include "model/xml/XMLReader.h"

class ClipAsset;
class Sprite;

class ParticleRef : public Object {
public:
    ParticleRef(int id, const XMLReader& row);

    const std::string link;
    const ParticleSettings settings;
    // The path of the clip; empty without one.
    const std::string asset;
    const bool loadLocal;

    // Shows the effect once at a point of the container. What it adds removes itself. `flipped` mirrors the clip only.
    void createEffects(double speed, Point point, bool flipped, Sprite& container, double scale = 1) const;
    // Fetches the clip ahead of its first use.
    void loadAssets() const;
    Ref<ClipAsset> getAsset(double scale = 1) const;
};
