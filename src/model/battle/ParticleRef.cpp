/*
 * Reads a battle effect's row and shows it as a burst of squares, a clip or both. createEffects()
 * adds the parts to the caller's container and keeps no hold on them. The clip is played once by
 * playOnceAndRemove(), directly or after it has loaded, and then leaves the container.
 */
#include "model/battle/ParticleRef.h"

#include "model/assets/AssetURL.h"
#include "model/assets/ClipAsset.h"
#include "model/utility/Markup.h"
#include "ui/particle/ParticleEffect.h"

namespace {

// The defaults here replace those of ParticleSettings. With both particle counts at 0, a row that
// gives neither has no burst, whereas the struct's own default is 10 to 15 squares.
ParticleSettings readParticleSettings(const XMLReader& row) {
    const auto color = [&](const char* name, Color standard) {
        // Tests for the attribute and not for its value, so that a written black is not taken for
        // a missing color.
        return row[name].exists() ? Util::colorUint(row[name].written) : standard;
    };
    const auto whole = [&](const char* name, int standard) { return double(row[name].integer(standard)); };
    return {.startColor = color("startColor", 0xFFFFFF),
            .endColor = color("endColor", 0xCCCCCC),
            .particles = {whole("minParticles", 0), whole("maxParticles", 0)},
            .size = {whole("minSize", 3), whole("maxSize", 7)},
            .duration = {row["minDuration"].real(1000), row["maxDuration"].real(2000)},
            .alpha = {row["minAlpha"].real(0.6), row["maxAlpha"].real(0.9)},
            .velocityX = {row["minVelocityX"].real(-5), row["maxVelocityX"].real(5)},
            .velocityY = {row["minVelocityY"].real(-5), row["maxVelocityY"].real(-20)},
            .gravity = {row["gravityX"].real(), row["gravityY"].real(1)},
            .spread = row["spread"].real(10),
            .dampening = row["dampening"].real()};
}

void playOnceAndRemove(ClipAsset* clip) {
    // Stopped before the listener is added, so a change that the stop may cause cannot remove the
    // clip early.
    clip->stopAnimation();
    clip->on(Event::CHANGE, clip, [clip] {
        // An empty label marks the end of the animation; changes to a named label leave the clip
        // in place.
        if (clip->label().empty())
            clip->removeFromParent();
    });
    // Without an idle animation no end would follow, so the clip is removed at once.
    if (!clip->playAnimation(ClipAsset::ANIMATION_IDLE, false))
        clip->removeFromParent();
}

}  // namespace

ParticleRef::ParticleRef(int, const XMLReader& row)
    : link(row["link"].link()),
      settings(readParticleSettings(row)),
      asset(AssetURL::of(AssetURL::BATTLE_EFFECT, row["asset"].written)),
      loadLocal(row["loadLocal"].flag(true)) {}

void ParticleRef::createEffects(double speed, Point point, bool flipped, Sprite& container, double scale) const {
    if (settings.particles.min > 0 || settings.particles.max > 0) {
        const auto burst = make<ParticleEffect>(settings, speed);
        burst->setPosition(point.x, point.y);
        container.addChild(burst);
    }
    if (asset.empty())
        return;
    ClipAsset* clip = container.addChild(getAsset(scale));
    clip->setPosition(point.x, point.y);
    // Negating keeps the size that getAsset() has set: 0.5 becomes -0.5.
    if (flipped)
        clip->setScaleX(-clip->scaleX());
    if (clip->loaded())
        playOnceAndRemove(clip);
    else
        clip->on(Event::COMPLETE, clip, [clip] { playOnceAndRemove(clip); });
}

void ParticleRef::loadAssets() const {
    if (!AssetLoader::assetIsCached(asset))
        getAsset();
}

Ref<ClipAsset> ParticleRef::getAsset(double scale) const {
    return AssetLoader::getClipAsset(asset, {.loadLocal = loadLocal, .scale = scale});
}
