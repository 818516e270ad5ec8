/*
 * Checks that lists and tabs make their contents no sooner than needed. The functions that make
 * tiles and panels count or note their calls, so a test sees not only what is shown but also what
 * was made for it.
 */
#include <gtest/gtest.h>

#include <numeric>

#include "Main.h"
#include "runtime/display/Stage.h"
#include "ui/utility/FilteredList.h"
#include "ui/utility/Tabs.h"

namespace {

// Makes the two placing methods callable from a test.
struct Screen : GameSprite {
    using GameSprite::GameSprite, GameSprite::placeList, GameSprite::placeTabs;
};

struct ListAndTabsTest : testing::Test {
    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
};

TEST_F(ListAndTabsTest, AListMakesOnlyTheTilesInSightAndSaysWhenItIsEmpty) {
    const Ref<Screen> screen = make<Screen>("dropdown/DropdownWindow");
    std::vector<int> made, numbers(2000);
    std::iota(numbers.begin(), numbers.end(), 0);
    FilteredList<int> list(screen->placeList({.rowHeight = 150, .columnWidth = 150, .empty = "Nobody"}), [&](int row) {
        made.push_back(row);
        return make<GameSpriteContainer>();
    });
    const TextField& empty = screen->part<TextField>("listEmptyTxt");
    EXPECT_FALSE(empty.visible()) << "before its rows have come";

    list.setRows(numbers);
    list.view.scrollToTile(1001);
    // Four tiles are in sight at a time. Scrolling to 1001 starts at 1000, the first of its row,
    // and nothing between 3 and 1000 is ever made.
    EXPECT_EQ(std::exchange(made, {}), (std::vector{0, 1, 2, 3, 1000, 1001, 1002, 1003}));
    EXPECT_FALSE(list.view.tileAt(0).visible());

    // Of the 2000 numbers only 7 and 1007 are left, and the order below turns them round.
    list.setFilter([](int row) { return row % 1000 == 7; });
    made.clear();
    list.setOrder(std::greater<int>());
    EXPECT_EQ(made, (std::vector{1007, 7}));

    list.setFilter([](int) { return false; });
    EXPECT_TRUE(empty.visible());
    EXPECT_EQ(empty.text(), "Nobody");
}

TEST_F(ListAndTabsTest, ATabMakesItsPanelAtTheFirstChoice) {
    const Ref<Screen> screen = make<Screen>("dialog/DialogWindow");
    int made = 0;
    const auto makePanel = [&] { return ++made, make<GameSprite>(); };
    Tabs& tabs = screen->placeTabs(
        {{"yesBtn", makePanel}, {"noBtn", makePanel}, {"closeBtn", makePanel, [] { return false; }}}, "descTxt");
    // The second press of tab 0 uses the panel it already has. Tab 2 refuses, so it makes no panel
    // and tab 0 stays chosen.
    for (int index : {0, 1, 0, 2})
        tabs.press(index);
    EXPECT_EQ(made, 2);
    EXPECT_EQ(tabs.selected(), 0);
    EXPECT_TRUE(tabs.panel(0)->visible() && tabs.button(0).chosen());
    EXPECT_FALSE(tabs.panel(1)->visible() || tabs.button(1).chosen());
}

}  // namespace
