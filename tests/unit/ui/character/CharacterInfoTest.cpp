/*
 * Checks the layout of character information without a server. A tile writes names and values into
 * two separate text fields, so its rows match only while both fields have the same number of
 * lines. The list window is built empty to see how its scroll bar behaves.
 */
#include <gtest/gtest.h>

#include "Main.h"
#include "runtime/display/Stage.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/character/CharacterInfoTile.h"
#include "ui/display/DisplayTree.h"
#include "ui/utility/ScrollBar.h"

namespace {

TEST(CharacterInfo, KeepsNamesAndValuesSideBySide) {
    CharacterInfoData data{.name = "Stats", .offset = 30};
    data.addValue("Level", 42);
    // Built before more values are added, to serve as the one-row measure for the height below.
    const Ref<CharacterInfoTile> single = make<CharacterInfoTile>(data);
    data.addValue("Guild", "");
    data.addValue("Power", 1.5, 0xFF0000);
    const Ref<CharacterInfoTile> tile = make<CharacterInfoTile>(data);
    const TextField &names = tile->part<TextField>("statNameTxt"), &values = tile->part<TextField>("statValueTxt");
    EXPECT_EQ(names.text(), "Level:\nGuild:\nPower:");
    // The empty guild becomes a space, which keeps its line so that 1.5 stays beside Power.
    EXPECT_EQ(values.text(), "42\n \n1.5");
    EXPECT_LE(names.x() + names.width(), values.x());
    EXPECT_GT(tile->box().height, single->box().height + 20);

    data.addValue("Monsters defeated in the deepest dungeons", 7);
    data.addValue("Last", 8);
    const Ref<CharacterInfoTile> wrapped = make<CharacterInfoTile>(data);
    // Five names take more than five lines, so the long one has wrapped. The values must gain as
    // many lines, or 8 would slip away from Last.
    EXPECT_GT(wrapped->part<TextField>("statNameTxt").lineCount(), 5);
    EXPECT_EQ(wrapped->part<TextField>("statValueTxt").lineCount(),
              wrapped->part<TextField>("statNameTxt").lineCount());
}

TEST(CharacterInfo, AnEmptyWindowCannotScroll) {
    const Ref<Stage> stage = make<Stage>();
    const Ref<Main> root = make<Main>(stage.get());
    const Ref<CharacterInfoListWindow> window = make<CharacterInfoListWindow>(std::vector<CharacterInfoData>());
    EXPECT_EQ(window->part<TextField>("nameTxt").text(), "ui_info");
    const std::vector<ScrollBar*> bars = Util::getChildrenByClass<ScrollBar>(window.get());
    ASSERT_EQ(bars.size(), 1u);
    EXPECT_EQ(bars[0]->alpha(), 0.2);
}

}  // namespace
