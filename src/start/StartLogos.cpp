/*
 * Chains three logo screens: show() replaces the current logo by the next and ties its COMPLETE
 * event to the method that follows, until end() removes the last one and reports to the owner.
 */
#include "start/StartLogos.h"

#include "Main.h"
#include "ui/display/Screen.h"
#include "ui/fernwick/FernwickLogoTween.h"
#include "ui/game/CompanyLogoTween.h"
#include "ui/game/GameContainer.h"
#include "ui/game/GameLogoTween.h"

StartLogos::~StartLogos() = default;

void StartLogos::showFernwickLogo() {
    show(make<FernwickLogoTween>(), &StartLogos::showCompanyLogo);
}

void StartLogos::showCompanyLogo() {
    show(make<CompanyLogoTween>(), &StartLogos::showGameLogo);
}

void StartLogos::showGameLogo() {
    Main::showBackground();
    show(make<GameLogoTween>(), &StartLogos::end);
}

void StartLogos::show(const Ref<GameScreen>& logo, void (StartLogos::*next)()) {
    // Null only for the first logo; afterwards the previous one has to go.
    if (_logo)
        _logo->remove();
    _logo = logo;
    logo->addEventListener(Event::COMPLETE, this, next);
    Screen::CONTAINER().addToLayer(logo, GameContainer::LAYER_BACKGROUND);
}

void StartLogos::end() {
    _logo->remove();
    dispatchEvent(Event::COMPLETE);
}
