// Takes the walks of the tour without drawing: every window on them can be reached and built, shows no defect that can
// be found without eyes, and logs no warning.

#include <gtest/gtest.h>

#include "runtime/display/Shape.h"
#include "runtime/platform/Log.h"
#include "tools/player/Inspection.h"
#include "tools/player/Walk.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/Panel.h"

namespace {

// Each parameter is the name of a feature whose walks are taken. While a test runs, the log is
// listened to, so a warning fails the test even if the windows look right.
struct Tour : testing::TestWithParam<std::string> {
    void SetUp() override {
        setLogSink([](const std::string& line) {
            if (line.starts_with("WARNING") || line.starts_with("ERROR"))
                ADD_FAILURE() << line;
        });
    }
    // An empty function takes the sink away again, so that later tests outside the tour do not
    // fail because of their log lines.
    void TearDown() override { setLogSink({}); }
};

// An exception is caught for each walk separately, so one broken walk does not keep the rest from
// being taken. Defects are reported with the feature and the stop, and the walk goes on after
// them.
void take(const std::vector<Walk>& walks) {
    for (const Walk& walk : walks)
        EXPECT_NO_THROW(walk.run([&](Player& player, const std::string& stop) {
            const Inspection inspection(player.application().stage());
            for (const std::string& defect : inspection.defects())
                ADD_FAILURE() << walk.feature << "/" << stop << ": " << defect;
        }));
}

TEST_P(Tour, CanBeWalked) {
    take(Walk::read(GetParam()));
}

// A finger uses items in another way.
struct TourOnAPhone : Tour {};

// The same walks with the platform set to a phone. The class of its own lets this suite be given
// fewer features than the full tour.
TEST_P(TourOnAPhone, CanBeWalked) {
    script::Settings phone;
    phone.read("platform=1");
    take(Walk::read(GetParam(), phone));
}

INSTANTIATE_TEST_SUITE_P(Features, TourOnAPhone, testing::Values("gear", "items", "shop"),
                         [](const auto& feature) { return feature.param; });

INSTANTIATE_TEST_SUITE_P(Features, Tour, testing::ValuesIn(Walk::features()), [](const auto& feature) {
    std::string name = feature.param;
    // GoogleTest allows only letters, digits and underscores in these names, so "a-b" becomes
    // "a_b".
    std::ranges::replace(name, '-', '_');
    return name;
});

TEST(Inspection, FindsACoveredButton) {
    TownPlayer player;
    confirm(&player.application().stage(), "Really?", [] {});
    player.step(1);
    DisplayObject& yes = player.get("DialogWindow/yesBtn");
    const auto defects = [&] { return Inspection(player.application().stage()).defects().size(); };
    EXPECT_EQ(defects(), 0);
    const double home = yes.x();
    // Leaves a tenth of the button under its neighbour: with a width of 100 and the neighbour at
    // 300, it reaches from 210 to 310.
    yes.setX(player.get("DialogWindow/noBtn").x() - 0.9 * yes.width());
    EXPECT_EQ(defects(), 1);

    // The button goes back first, so that the next defect can only come from the panel laid over
    // it.
    yes.setX(home);
    Panel* list = yes.parent()->addChild(make<Panel>());
    list->addBG();
    list->setPosition(yes.x(), yes.y());
    list->setWidth(yes.width());
    list->setHeight(yes.height());
    EXPECT_EQ(defects(), 1) << "of a list, though nothing of it is seen";

    list->removeFromParent();
    yes.parent()->addChild(make<Shape>())->fillRectangle({yes.x(), yes.y(), yes.width(), yes.height()}, 0, 0);
    EXPECT_EQ(defects(), 1) << "of the window's own drawing";
}

TEST(Inspection, FindsWhatIsWrongWithAText) {
    TownPlayer player;
    showError("Fine.");
    player.step(1);
    TextField& text = player.get<TextField>("DialogWindow/descTxt");
    const Point home{text.x(), text.y()};
    const DisplayObject& title = player.get("DialogWindow/nameTxt");
    // Each row spoils one property and names a part of the message expected for it. The first
    // spoils nothing and proves that the starting state is clean.
    const struct {
        std::function<void()> spoil;
        std::string defect;
    } CASES[] = {
        {[] {}, ""},
        {[&] { text.setText("ui_yes"); }, "raw text"},
        {[&] { text.setText("Buy #value1#?"); }, "raw text"},
        {[&] { text.setText("a\nb\nc\nd\ne\nf\ng\nh\ni\nj"); }, "of 10 lines shown"},
        {[&] { text.setFontSize(9); }, "shrunk to 9"},
        {[&] { text.setY(title.y() + (title.height() - text.height()) / 2); }, "overlaps"},
        {[&] { text.setX(home.x + 400); }, "beyond the screen"},
        {[&] { text.setMultiline(false), text.setText(std::string(50, 'W')); }, "wider than its box"},
    };
    for (const auto& [spoil, defect] : CASES) {
        // Undoes the row before. The multiline setting is not restored, which is why the row that
        // changes it has to stay last.
        text.setText("All is well.");
        text.setFontSize(16);
        text.setPosition(home.x, home.y);
        spoil();
        const std::vector<std::string> found = Inspection(player.application().stage()).defects();
        // Exactly one defect is allowed, so a spoiled text may not set off a second message. The
        // check also makes found[0] below valid.
        ASSERT_EQ(found.size(), defect.empty() ? 0 : 1) << defect;
        EXPECT_TRUE(found.empty() || found[0].find(defect) != std::string::npos) << defect;
    }
}

}  // namespace
