/*
 * Constructs these screens, windows and tiles with default or absent data and hands them to
 * expectDrawn in a single list. A constructor listed here must therefore get by without real
 * content.
 */
#include "model/assets/Asset.h"
#include "tests/unit/ui/Drawn.h"
#include "ui/dialog/LoadingWindow.h"
#include "ui/dialog/ResponseWindow.h"
#include "ui/dialog/TextWindow.h"
#include "ui/fernwick/FernwickLogoTween.h"
#include "ui/game/CompanyLogoTween.h"
#include "ui/game/GameBackground.h"
#include "ui/game/GameLogoTween.h"
#include "ui/game/GameModifierListWindow.h"
#include "ui/game/GameModifierTile.h"
#include "ui/game/GameModifierTimeWindow.h"
#include "ui/game/GamePanelIcon.h"
#include "ui/game/TextBubble.h"
#include "ui/game/TransitionScreen.h"

TEST_F(DrawnClasses, Screens) {
    expectDrawn({
        make<CompanyLogoTween>(),
        make<FernwickLogoTween>(),
        make<GameBackground>(),
        make<GameLogoTween>(),
        make<GameModifierTile>(std::nullopt),
        make<GameModifierTile>(std::nullopt, true),
        make<GameModifierListWindow>(GameModifiers()),
        make<GameModifierTimeWindow>("", 1, 1, GameModifiers()),
        make<GamePanelIcon>(0),
        make<LoadingWindow>(LoadingOptions{}),
        make<ResponseWindow>("", ""),
        make<TextBubble>("", TextBubble::ARROW_POSITION_UP, Point(), 0, 100),
        make<TextWindow>("", ""),
        make<TransitionScreen>(TransitionScreen::Options{.owner = root.get()}),
    });
}
