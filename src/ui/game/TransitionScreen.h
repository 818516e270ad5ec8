// Covers the screen during a change of scene, and waits for the new scene's assets for as long as they make progress.
//
//   DialogManager::showTransition(make<TransitionScreen>(TransitionScreen::Options{
//       .owner = this, .onToggle = [this, room] { addInstance(room); }, .assets = room->getAssets()}));
#pragma once

#include <functional>
#include <vector>

#include "extensions/Timeout.h"
#include "runtime/display/Shape.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameMovieclip.h"

class Asset;
class GameEvent;

class TransitionScreen : public GameMovieclip {
public:
    struct Options {
        // The owner of the callbacks; they are not called once it is gone.
        Object* owner;
        // Changes the scene, once, when nothing of it can be seen. Changes happen in the order in which their
        // transitions began, even if the art of one is still missing or it is cut short.
        std::function<void()> onToggle = {};
        // Called when the cover has gone, also if it is cut short.
        std::function<void()> onComplete = {};
        std::vector<Ref<Asset>> assets = {};
    };

    // `tile` is a picture whose frames close up to the 8th and open again up to the 15th.
    explicit TransitionScreen(const Options& options, const std::string& tile = "show/cover");

    void remove() override;

private:
    void created() override;
    void fitScreen();
    void drawCover();
    void onFrame(const GameEvent& event);
    void toggle();

    void awaitAssets();
    void onProgress();
    void onAssetComplete();
    void forgetAsset(Asset& asset);
    // Changes the scene, also without the art that is still missing.
    void goOn();
    bool loaded() const;

    const std::string _tile;
    const Tie _owner;
    Options _options;
    // How many frames are due.
    double _frames = 0;
    bool _toggled = false;
    // Runs while art is awaited, anew after each progress.
    Timeout _timeout;
    // The transition that began before this one.
    Weak<TransitionScreen> _earlier;

    Shape& cover = part<Shape>("cover");
    TextField& loadingTxt = part<TextField>("loadingTxt");
    TextField& percTxt = part<TextField>("percTxt");
};
