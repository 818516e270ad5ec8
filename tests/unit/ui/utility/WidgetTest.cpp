// What players set and choose with.

#include <gtest/gtest.h>

#include "Main.h"
#include "events/game/GameEvent.h"
#include "model/language/Language.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"
#include "ui/display/GameDispatcher.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/dropdown/DropdownWindow.h"
#include "ui/particle/ParticleEffect.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/CountBar.h"
#include "ui/utility/ScrollBar.h"
#include "ui/utility/Slider.h"
#include "ui/utility/TimeBar.h"

namespace {

// Keeps the types of the events it hears, each followed by a space, until take() empties the list.
struct Listener : Object {
    void note(const Event& event) { (heard += event.type()) += ' '; }
    std::string take() { return std::exchange(heard, {}); }
    std::string heard;
};

struct WidgetTest : testing::Test {
    WidgetTest() {
        RunClock::step(0);
        stage->addChild(root);
    }
    // Tweens, timers and the clock are shared between tests and must not carry over.
    ~WidgetTest() override {
        PropertyTween::clear();
        Timers::clear();
        RunClock::reset();
    }

    // Puts the widget where the pointer can reach it, and notes four of its events. The listeners
    // go on first, so that nothing sent while it is being added is missed. The layer keeps the
    // widget, so a caller may drop the returned Ref.
    template <class T>
    Ref<T> add(const Ref<T>& widget) {
        for (auto type : {Event::SELECT, Event::CHANGE, Event::COMPLETE, Event::CLOSE})
            widget->addEventListener(type, listener.get(), &Listener::note);
        Main::CONTAINER().addToLayer(widget, GameContainer::LAYER_PROJECT);
        return widget;
    }
    void click(Point point) {
        pointer->press(point);
        pointer->release(point);
    }
    // Goes in steps of 20 milliseconds, so other times are rounded up: 70 becomes 80. In each step
    // the clock moves first, as timers and tweens go by it.
    void pass(int milliseconds) {
        Turn::end();
        for (; milliseconds > 0; milliseconds -= 20) {
            RunClock::step(20);
            Timers::run();
            Main::DISPATCHER().dispatchEvent(GameEvent(GameEvent::FRAME_UPDATE));
            PropertyTween::run();
        }
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
    Ref<Pointer> pointer = make<Pointer>(stage.get());
    Ref<Listener> listener = make<Listener>();
};

TEST_F(WidgetTest, ACheckBoxIsPressedAsAWhole) {
    Ref<CheckBox> box = add(make<CheckBox>("Sound", false));
    click({10, 10});
    EXPECT_TRUE(box->checked());
    EXPECT_EQ(listener->take(), "select change ");
    // The press at 290 only counts because the wider box takes the pointer over its whole width.
    box->setWidth(300);
    click({290, 10});
    EXPECT_FALSE(box->checked());
    box->setChecked(true, false);
    // Forgets what the press at 290 has left in the log.
    listener->take();
    pointer->move({10, 10});
    pointer->updateHover();
    DisplayObject& border = box->part<DisplayObject>("border");
    EXPECT_NE(border.color(), ColorMatrix());
    // Disabling must also take away the highlight, though the pointer is still over the box.
    box->disable();
    pointer->updateHover();
    EXPECT_EQ(border.color(), ColorMatrix());
    click({10, 10});
    EXPECT_EQ(listener->take(), "");
    box->enable();
    click({10, 10});
    EXPECT_FALSE(box->checked());

    box->remove();
    listener->take();
    // The last argument makes a box that cannot be changed: a press still sends "select" but no
    // "change".
    Ref<CheckBox> fixed = add(make<CheckBox>("Rule", true, false));
    fixed->setY(100);
    click({10, 110});
    EXPECT_TRUE(fixed->checked());
    EXPECT_EQ(listener->take(), "select ");
}

TEST_F(WidgetTest, ASliderFollowsThePointerAlongItsTrack) {
    Ref<Slider> slider = add(make<Slider>("Music", 0, 100, 250));
    const DisplayObject& track = slider->part<DisplayObject>("track");
    const auto at = [&](double share) { return Point{track.x() + share * track.width(), 16}; };
    // The starting value of 250 is brought into the range from 0 to 100.
    EXPECT_EQ(slider->currentValue(), 100);
    click(at(0.25));
    EXPECT_EQ(slider->currentValue(), 25);
    EXPECT_EQ(listener->take(), "change ");
    // It is held where it was taken, and followed beyond its end.
    pointer->press({at(0.25).x + 5, 16});
    pointer->move({at(0.5).x + 5, 300});
    EXPECT_EQ(slider->currentValue(), 50);
    pointer->move({700, 300});
    EXPECT_EQ(slider->currentValue(), 100);
    pointer->release({700, 300});
    pointer->move(at(0));
    EXPECT_EQ(slider->currentValue(), 100);
    slider->disable();
    click(at(0.25));
    EXPECT_EQ(slider->currentValue(), 100);
    // The range may run backwards, and one without any length below still gives its only value.
    EXPECT_EQ(make<Slider>("", 100, 0, 25)->currentValue(), 25);
    EXPECT_EQ(make<Slider>("", 5, 5, 5)->currentValue(), 5);
}

TEST_F(WidgetTest, ADropdownIsChosenFromInAWindow) {
    std::vector<DropdownObject> options(10, {.label = "Long", .display = "Short"});
    options[4].enabled = false;
    Ref<Dropdown> dropdown = add(make<Dropdown>("Size", options));
    EXPECT_EQ(dropdown->part<TextField>("nameTxt").text(), "Short");
    // Three calls but one change: the second sets what is already set, and 10 is beyond the last
    // index, 9.
    dropdown->setSelectedIndex(3);
    dropdown->setSelectedIndex(3);
    dropdown->setSelectedIndex(10);
    EXPECT_EQ(listener->take(), "change ");

    const auto open = [&] {
        click({10, 10});
        pass(1000);
        return Ref<DropdownWindow>(DialogManager::find<DropdownWindow>());
    };
    // From the top of the list: the second option, two more, and the one that is disabled.
    Ref<DropdownWindow> window = open();
    // The place of option 1 in the window, from which the others follow at 48 pixels a row.
    const Point top = window->localToGlobal({-100, -130});
    // Two rows on is option 3, which is already the chosen one, and three rows on is option 4,
    // which is disabled. Neither counts as a choice.
    for (int row : {2, 3})
        click({top.x, top.y + row * 48});
    EXPECT_EQ(window->selectedIndex(), -1);
    EXPECT_TRUE(window->doBack());
    pass(1000);
    // Only the press that opened the window is heard. Going back changes nothing.
    EXPECT_EQ(listener->take(), "select ");
    open();
    click(top);
    EXPECT_EQ(dropdown->selectedIndex(), 1);
    pass(1000);
    EXPECT_FALSE(DialogManager::hasPopup());

    // Without options there is nothing to select, hence -1.
    EXPECT_EQ(make<Dropdown>("Size", std::vector<DropdownObject>())->selectedIndex(), -1);
}

TEST_F(WidgetTest, ALongTextScrollsToItsLastLine) {
    std::string text;
    for (int line = 1; line < 40; ++line)
        text += std::to_string(line) + "<br>";
    Ref<TextWindow> window = add(make<TextWindow>("Help", text + "40"));
    const TextField& field = window->part<TextField>("descTxt");
    pass(1000);
    for (int notch = 0; notch < 40; ++notch)
        pointer->wheel({400, 240}, -1);
    pass(2000);
    EXPECT_EQ(field.firstVisibleLine(), 40 - field.visibleLines() + 1);
    // The bar still moves when the window has gone.
    pointer->wheel({400, 240}, 1);
    window->remove();
    window = nullptr;
    pass(1000);
}

TEST_F(WidgetTest, ATimeBarEndsOnce) {
    // Gives the bar a pattern for its text, in which the number replaces #value1#.
    Language::init(XMLDocument("<data><s l='time_format_second_abbreviation' t='#value1#s'/></data>").root());
    Ref<TimeBar> bar = add(make<TimeBar>());
    const TextField& text = bar->part<TextField>("timeTxt");
    const Clip& fill = bar->part<Clip>("timeBar");
    EXPECT_FALSE(fill.visible());
    bar->setTimer(5);
    pass(3000);
    // Set again while running, the bar starts over: after four more seconds six of the ten are
    // left, and not two less for the time before.
    bar->setTimer(10);
    const double full = fill.width();
    pass(4000);
    EXPECT_EQ(text.text(), "6s");
    // The fill shrinks with the time left, 6 of 10, while its frame follows the time gone by, 40
    // for four tenths.
    EXPECT_NEAR(fill.width(), full * 0.6, 1);
    EXPECT_EQ(fill.currentFrame(), 40);
    pass(10000);
    EXPECT_EQ(text.text(), "0s");
    EXPECT_FALSE(fill.visible());
    // Time ran on for four seconds past the end, and still it is told just once.
    EXPECT_EQ(listener->take(), "complete ");
    bar->setTimer(10);
    // A whole hour in one step passes the end without ever meeting it.
    RunClock::step(3600'000);
    pass(20);
    EXPECT_EQ(listener->take(), "complete ") << "the device has slept";
    bar->setTimer(0);
    pass(3000);
    EXPECT_EQ(listener->take(), "") << "no time is no limit";
    // The texts are shared by all tests, so the pattern is replaced with empty data.
    Language::init(XMLReader());

    const TextField& count = add(make<CountBar>(1250, 2000))->part<TextField>("countTxt");
    EXPECT_EQ(count.text(), "1,250 / 2,000");
}

TEST_F(WidgetTest, ParticlesFallFadeAndAreGone) {
    // At double speed the two seconds of a particle's life last only one.
    for (int speed : {1, 2}) {
        Ref<ParticleEffect> effect = add(make<ParticleEffect>(
            ParticleSettings{.size = {4, 4}, .duration = {2000, 2000}, .velocityY = {-10, -10}, .spread = 0}, speed));
        pass(200);
        // It starts upwards, so for a moment it is above where it began, before it falls.
        EXPECT_LT(effect->bounds().y, -10);
        // Stops at 1900 milliseconds, or just past 950 at double speed, shortly before the end:
        // the effect must still be there.
        pass(1900 / speed - 200);
        EXPECT_GT(effect->bounds().y, 100);
        EXPECT_TRUE(effect->stage());
        // Goes just past the end, when the effect leaves the stage by itself and says so.
        pass(100 / speed + 20);
        EXPECT_FALSE(effect->stage());
        EXPECT_EQ(listener->take(), "close ");
    }
}

}  // namespace
