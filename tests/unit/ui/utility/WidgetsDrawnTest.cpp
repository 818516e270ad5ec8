/*
 * Builds dropdown and utility widgets, one per class, with small plain arguments, and hands them
 * in one list to expectDrawn.
 */
#include "tests/unit/ui/Drawn.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/dropdown/DropdownTile.h"
#include "ui/dropdown/DropdownWindow.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/ClickIndicator.h"
#include "ui/utility/CountBar.h"
#include "ui/utility/LoadingOverlay.h"
#include "ui/utility/LoadingTile.h"
#include "ui/utility/Slider.h"
#include "ui/utility/StarIcon.h"
#include "ui/utility/TimeBar.h"
#include "ui/utility/UnknownIcon.h"

TEST_F(DrawnClasses, Widgets) {
    // The list has a name because the dropdown and its window take all of it while the tile takes
    // options[0], so it must hold at least one entry.
    const std::vector<DropdownObject> options{{.label = "One"}};
    expectDrawn({
        make<CheckBox>(),
        make<ClickIndicator>(Point()),
        make<CountBar>(1, 1),
        make<Dropdown>("", options),
        make<DropdownTile>(0, options[0], false),
        make<DropdownWindow>("", options),
        make<LoadingOverlay>(),
        make<LoadingTile>(),
        make<Slider>("", 0, 1, 0),
        make<StarIcon>(),
        make<TimeBar>(),
        make<UnknownIcon>(48, 48),
    });
}
