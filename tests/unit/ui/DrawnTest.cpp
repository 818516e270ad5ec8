// Builds every drawn class that needs no data. One whose layout lacks a part ends the program, and names it.

#include <gtest/gtest.h>

#include "Main.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/Layout.h"
#include "ui/assets/Asset.h"
#include "ui/character/CharacterCreateWindow.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/character/CharacterInfoTile.h"
#include "ui/character/CharacterLoginEmailWindow.h"
#include "ui/dialog/LoadingWindow.h"
#include "ui/dialog/ResponseWindow.h"
#include "ui/dialog/TextWindow.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/dropdown/DropdownTile.h"
#include "ui/dropdown/DropdownWindow.h"
#include "ui/fernwick/FernwickLogoTween.h"
#include "ui/game/CompanyLogoTween.h"
#include "ui/game/GameBackground.h"
#include "ui/game/GameLogoTween.h"
#include "ui/game/GameModifierTile.h"
#include "ui/game/GameModifierTimeWindow.h"
#include "ui/game/GamePanelIcon.h"
#include "ui/game/TextBubble.h"
#include "ui/game/TransitionScreen.h"
#include "ui/server/ServerSelectWindow.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/ClickIndicator.h"
#include "ui/utility/CountBar.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadingOverlay.h"
#include "ui/utility/LoadingTile.h"
#include "ui/utility/Slider.h"
#include "ui/utility/StarIcon.h"
#include "ui/utility/TimeBar.h"
#include "ui/utility/UnknownIcon.h"

namespace {

// Building the objects is the first half of the test, as a missing part shows up in a constructor.
// The loop is the second half: it finds objects that were built but have nothing to show.
TEST(DrawnClasses, FindTheirParts) {
    const Ref<Stage> stage = make<Stage>();
    // Stage and root come before the objects and so outlive them. The transition screen is also
    // given the root as its owner.
    const Ref<Main> root = make<Main>(stage.get());
    // One entry is the least that will do, because the dropdown tile below is built from
    // options[0].
    const std::vector<DropdownObject> options{{.label = "One"}};
    // Initialisers run from top to bottom, so a program that ends here has built the entries above
    // the one it names. A new class without data needs only a line here and its include.
    // GameModifierTile stands twice to cover both values of its second argument.
    const Ref<DisplayObject> objects[] = {
        make<CharacterCreateWindow>(),
        make<CharacterInfoListWindow>(std::vector<CharacterInfoData>()),
        make<CharacterInfoTile>(CharacterInfoData()),
        make<CharacterLoginEmailWindow>(true),
        make<CheckBox>(),
        make<ClickIndicator>(Point()),
        make<CompanyLogoTween>(),
        make<CountBar>(1, 1),
        make<Dropdown>("", options),
        make<DropdownTile>(0, options[0], false),
        make<DropdownWindow>("", options),
        make<FernwickLogoTween>(),
        make<GameBackground>(),
        make<GameLogoTween>(),
        make<GameModifierTile>(std::nullopt),
        make<GameModifierTile>(std::nullopt, true),
        make<GameModifierListWindow>(GameModifiers()),
        make<GameModifierTimeWindow>("", 1, 1, GameModifiers()),
        make<GamePanelIcon>(0),
        make<LoadingOverlay>(),
        make<LoadingTile>(),
        make<LoadingWindow>("", false, 1, false),
        make<ResponseWindow>("", ""),
        make<ServerSelectWindow>(),
        make<Slider>("", 0, 1, 0),
        make<StarIcon>(),
        make<TextBubble>("", TextBubble::ARROW_POSITION_UP, Point(), 0, 100),
        make<TextWindow>("", ""),
        make<TimeBar>(),
        make<TransitionScreen>(TransitionScreen::Options{.owner = root.get()}),
        make<UnknownIcon>(48, 48),
    };
    for (const Ref<DisplayObject>& object : objects) {
        // Objects stay on the stage while later ones join them. That does not disturb the check,
        // since each is measured by its own bounds.
        stage->addChild(object);
        // typeid of the dereferenced object gives its real class and not DisplayObject, so a
        // failure says which entry is empty. EXPECT lets the loop go on to the rest.
        EXPECT_GT(object->bounds().width, 0) << typeid(*object).name();
    }
}

}  // namespace
