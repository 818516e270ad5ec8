#include "ui/game/TransitionScreen.h"

#include <fmt/format.h>

#include <algorithm>
#include <numeric>

#include "model/assets/Asset.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

namespace {

constexpr const char* TOGGLE_LABEL = "toggle";
constexpr double TESTING_FRAMES = 5;

}  // namespace

TransitionScreen::TransitionScreen(const Options& options, const std::string& tile)
    : GameMovieclip("game/TransitionScreen"),
      _tile(tile),
      _owner(options.owner),
      _options(options) {}

void TransitionScreen::created() {
    GameMovieclip::created();
    static Weak<TransitionScreen> latest;
    _earlier = std::exchange(latest, this);
    gotoAndStop(1);
    drawCover();
    loadingTxt.setHtmlText(lang::UI_LOADING());
    Util::resizeText(loadingTxt);
    loadingTxt.setVisible(false);
    percTxt.setVisible(false);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &TransitionScreen::fitScreen);
    fitScreen();
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &TransitionScreen::onFrame);
}

void TransitionScreen::fitScreen() {
    center();
    setScale(Screen::SCREEN_SCALE());
    // Takes every press.
    addBG(0);
}

void TransitionScreen::drawCover() {
    const Ref<Picture> tile = Picture::packaged(_tile, currentFrame());
    cover.clear();
    cover.tilePicture(tile, {0, 0, Screen::DEFAULT_BOUNDS.width, Screen::DEFAULT_BOUNDS.height}, {}, tile->scale());
}

void TransitionScreen::onFrame(const GameEvent& event) {
    _frames += event.frameDelta * (AppInfo::TESTING ? TESTING_FRAMES : 1);
    while (_frames >= 1 && parent()) {
        --_frames;
        nextFrame();
        drawCover();
        if (!_toggled && currentLabel() == TOGGLE_LABEL) {
            _toggled = true;
            if (!loaded())
                return awaitAssets();
            toggle();
        }
        if (currentFrame() == totalFrames())
            remove();
    }
}

void TransitionScreen::toggle() {
    if (const Ref<TransitionScreen> earlier = std::exchange(_earlier, {}).get())
        earlier->toggle();
    if (auto change = std::exchange(_options.onToggle, nullptr); change && _owner.holds())
        change();
}

void TransitionScreen::remove() {
    if (!parent())
        return;
    cancelCallbacks(this);
    _timeout.stop();
    GameMovieclip::remove();
    toggle();
    if (_owner.holds() && _options.onComplete)
        _options.onComplete();
}

void TransitionScreen::awaitAssets() {
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &TransitionScreen::onFrame);
    for (const Ref<Asset>& asset : _options.assets) {
        if (asset->loaded())
            continue;
        asset->addEventListener(Event::CHANGE, this, &TransitionScreen::onProgress);
        asset->addEventListener(Event::COMPLETE, this, &TransitionScreen::onAssetComplete);
    }
    for (TextField* text : {&loadingTxt, &percTxt}) {
        text->setVisible(true);
        text->setAlpha(0);
        PropertyTween::to(text, 0.5, {.alpha = 1});
    }
    onProgress();
}

void TransitionScreen::onProgress() {
    _timeout.start([this] { goOn(); });
    const std::vector<Ref<Asset>>& assets = _options.assets;
    const double sum = std::accumulate(assets.begin(), assets.end(), 0.0, [](double share, const Ref<Asset>& asset) {
        return share + (asset->loaded() ? 1 : asset->loadedPerc());
    });
    percTxt.setText(fmt::format("{}%", roundHalfUp(100 * sum / double(assets.size()))));
}

void TransitionScreen::onAssetComplete() {
    // A loaded animation goes on sending events while it plays; they are no progress.
    for (const Ref<Asset>& asset : _options.assets)
        if (asset->loaded())
            forgetAsset(*asset);
    if (loaded())
        goOn();
    else
        onProgress();
}

void TransitionScreen::forgetAsset(Asset& asset) {
    asset.removeEventListener(Event::CHANGE, this, &TransitionScreen::onProgress);
    asset.removeEventListener(Event::COMPLETE, this, &TransitionScreen::onAssetComplete);
}

void TransitionScreen::goOn() {
    for (const Ref<Asset>& asset : _options.assets)
        forgetAsset(*asset);
    _timeout.stop();
    for (TextField* text : {&loadingTxt, &percTxt}) {
        PropertyTween::stop(text);
        PropertyTween::to(text, 0.5, {.alpha = 0});
    }
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &TransitionScreen::onFrame);
    toggle();
}

bool TransitionScreen::loaded() const {
    return std::ranges::all_of(_options.assets, &Asset::loaded);
}
