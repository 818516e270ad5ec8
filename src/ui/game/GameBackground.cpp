/*
 * Lets familiars walk across a scenic road that is fitted to the screen. A check picks a random
 * familiar and loads it; once loaded, it is placed beyond one edge, stacked among the others and
 * sent to the far side. The start of a walk schedules the next check, so only one familiar loads
 * at a time. A change of the screen sends those under way towards the new ends.
 */
#include "ui/game/GameBackground.h"

#include <algorithm>

#include "model/assets/ClipAsset.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Random.h"
#include "model/utility/SaveState.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"

namespace {

// In seconds.
constexpr double DELAY_CHECK = 1, DELAY_MIN = 1, DELAY_MAX = 6;
constexpr std::size_t ASSET_MAX = 3;
constexpr double ASSET_SCALE = 2;
// How far beyond the edges a way begins and ends, and where it lies, seen from the lower edge.
constexpr Point ASSET_OFFSET{100, -40};
constexpr int ASSET_SPREAD = 20;
// From the left edge to the right, and back.
constexpr double ASSET_DURATION_LEFT = 10, ASSET_DURATION_RIGHT = 6;
constexpr int LEFT_END = -int(ASSET_OFFSET.x);

int rightEnd() {
    return int(Screen::BOUNDS().width + ASSET_OFFSET.x);
}

}  // namespace

GameBackground::GameBackground() : GameSprite("game/GameBackground") {}

void GameBackground::created() {
    GameSprite::created();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &GameBackground::fitScreen);
    fitScreen();
    checkAfter(DELAY_CHECK);
}

void GameBackground::fitScreen() {
    const Rectangle &screen = Screen::BOUNDS(), &design = Screen::DEFAULT_BOUNDS;
    // The height alone sets the scale, and the width is then expressed in the scaled units.
    setScale(screen.height / design.height);
    const double width = screen.width / scaleX();
    // Only a window drawn out to a strip is wider than the picture.
    road.setScale(std::max(1.0, width / (design.width - 2 * road.bounds().x)));
    // Centres the road and keeps its lower edge in place: at a scale of 1.2 its top moves up by a
    // fifth of the design height.
    road.setPosition((width - design.width * road.scaleX()) / 2, design.height * (1 - road.scaleY()));
    std::ranges::for_each(_assets, [this](const Ref<ClipAsset>& familiar) { walkOn(familiar.get()); });
}

void GameBackground::checkAfter(double seconds) {
    DelayFunction::delay(seconds, this, [this] { check(); });
}

void GameBackground::check() {
    const SaveState::Texts familiars = saveState().familiarAssets();
    // With no familiars to choose from, or three already walking, it just looks again a second
    // later.
    if (familiars.empty() || _assets.size() >= ASSET_MAX)
        return checkAfter(DELAY_CHECK);
    const std::string& familiar = familiars[std::size_t(Util::randomInt(0, int(familiars.size()) - 1))];
    if (!AssetLoader::urlIsClip(familiar))
        return;
    // Held in a member because it joins _assets only after loading.
    _next = AssetLoader::getClipAsset(familiar, {.scale = ASSET_SCALE});
    _next->whenLoaded(this, &GameBackground::startWalk);
}

void GameBackground::startWalk() {
    const Ref<ClipAsset> familiar = std::exchange(_next, nullptr);
    const bool fromLeft = Util::randomBoolean();
    familiar->setPosition(fromLeft ? LEFT_END : rightEnd(), Screen::DEFAULT_BOUNDS.height + ASSET_OFFSET.y +
                                                                Util::randomInt(-ASSET_SPREAD, ASSET_SPREAD));
    // The sign of the scale also records the direction, which walkOn() reads back.
    familiar->setScaleX(fromLeft ? 1 : -1);
    _assets.push_back(familiar);
    restack();
    familiar->playAnimation(ClipAsset::ANIMATION_WALK);
    walkOn(familiar.get());
    checkAfter(Util::randomNumber(DELAY_MIN, DELAY_MAX));
}

// What is left of the way takes its share of the time.
void GameBackground::walkOn(ClipAsset* familiar) {
    const bool rightward = familiar->scaleX() > 0;
    const int goal = rightward ? rightEnd() : LEFT_END;
    // With ends at -100 and 900, a familiar at 400 has half the way left: 5 seconds going right, 3
    // going left. This keeps its pace when a walk is resumed after a resize.
    const double share = std::abs(goal - familiar->x()) / (rightEnd() - LEFT_END);
    Tween::startMovement(familiar, goal, int(familiar->y()),
                         share * (rightward ? ASSET_DURATION_LEFT : ASSET_DURATION_RIGHT), 0, this,
                         [=, this] { endWalk(familiar); });
}

void GameBackground::endWalk(ClipAsset* familiar) {
    familiar->clear();
    familiar->removeFromParent();
    // Comes last, since _assets may hold the final reference and the pointer can't be used after
    // that.
    std::erase(_assets, familiar);
}

void GameBackground::restack() {
    // Those lower on the screen are added later and so stand in front. Equal heights are settled
    // by x.
    std::ranges::sort(_assets, {}, [](const Ref<ClipAsset>& asset) { return std::pair(asset->y(), asset->x()); });
    for (const Ref<ClipAsset>& asset : _assets)
        addChild(asset);
}
