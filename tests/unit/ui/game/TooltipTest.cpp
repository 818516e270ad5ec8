/*
 * Moves a Pointer over a sprite and checks when its tooltip opens and closes. startOn chooses
 * between two ways of behaving: with "0" a text opens after the pointer has rested, with "1" after
 * a long press, and items open by a tap. wait() moves the stopped clock and runs the timers, while
 * shown() counts what lies on the tooltip layer, so each test can look just before and just after
 * a delay ends.
 */
#include <gtest/gtest.h>

#include "Main.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/RunClock.h"
#include "ui/game/GameContainer.h"
#include "ui/game/GameTextSprite.h"
#include "ui/item/ItemTooltip.h"

namespace {

// A sprite of 40 by 40 at (100, 100) that explains itself.
struct Tooltips : testing::Test {
    Ref<Stage> stage = make<Stage>();
    Ref<Pointer> pointer = make<Pointer>(stage.get());
    Ref<Main> main = make<Main>(stage.get());

    Tooltips() {
        RunClock::step(0);
        stage->addChild(main);
    }
    // The tooltip, the current character and the platform are global and have to be cleared for
    // the next test; the tooltip goes first, while main and its container still exist.
    ~Tooltips() override {
        hideItemTooltip();
        setMe(nullptr);
        AppInfo::clear();
        main.reset();
        stage.reset();
        Turn::end();
    }
    void startOn(const char* platform) { AppInfo::init({{"platform", platform}}, ""); }
    template <class T>
    Ref<T> add(const Ref<T>& sprite) {
        Ref<Shape> shape = make<Shape>();
        shape->fillRectangle({0, 0, 40, 40}, 0);
        sprite->addChild(shape);
        sprite->setPosition(100, 100);
        Main::CONTAINER().addToLayer(sprite, GameContainer::LAYER_DIALOG);
        return sprite;
    }
    void moveTo(Point point) {
        pointer->move(point);
        // Hovering is worked out separately from the move, so without this call the sprite would
        // not learn that the pointer came or went.
        pointer->updateHover();
    }
    static void wait(int milliseconds) {
        RunClock::step(milliseconds);
        Timers::run();
    }
    static int shown() { return Main::CONTAINER().getLayer(GameContainer::LAYER_TOOLTIP).childCount(); }
};

constexpr Point INSIDE{120, 120}, OUTSIDE{300, 300};

TEST_F(Tooltips, ShowTextsWhileThePointerRests) {
    startOn("0");
    Ref<GameTextSprite> sprite = add(make<GameTextSprite>("game/GameText", TextTooltipOptions{.text = "Why"}));
    moveTo(INSIDE);
    wait(90);
    moveTo(OUTSIDE);
    // Both waits make 180 ms, more than the 90 to 110 within which the tooltip opens, so leaving
    // must have cancelled the first one.
    wait(90);
    EXPECT_EQ(shown(), 0) << "the pointer left too soon";
    moveTo(INSIDE);
    wait(110);
    EXPECT_EQ(shown(), 1);
    EXPECT_TRUE(sprite->active());
    moveTo(OUTSIDE);
    EXPECT_EQ(shown(), 0);
    EXPECT_FALSE(sprite->active());
    sprite->setTooltipText("");
    moveTo(INSIDE);
    wait(110);
    EXPECT_EQ(shown(), 0);
}

TEST_F(Tooltips, ShowTextsAfterALongPressOnPhones) {
    startOn("1");
    Ref<GameTextSprite> sprite = add(make<GameTextSprite>("game/GameText", TextTooltipOptions{.text = "Why"}));
    pointer->press(INSIDE);
    wait(400);
    pointer->release(INSIDE);
    // Two waits of 400 ms with a release between them do not add up to one long press.
    wait(400);
    EXPECT_EQ(shown(), 0);
    pointer->press(INSIDE);
    moveTo(INSIDE);
    moveTo(OUTSIDE);
    wait(510);
    EXPECT_EQ(shown(), 0) << "the finger has slid off";
    pointer->release(OUTSIDE);
    pointer->press(INSIDE);
    wait(510);
    pointer->release(INSIDE);
    EXPECT_EQ(shown(), 1) << "it stays when the finger has gone";
    // Releasing leaves the tooltip open, so it takes a new press to close it.
    pointer->press(OUTSIDE);
    EXPECT_EQ(shown(), 0);
    EXPECT_FALSE(sprite->active());
}

TEST_F(Tooltips, OpenForItemsByATapUntilThePressElsewhere) {
    startOn("1");
    const auto character = make<Character>(Message());
    setMe(character.get());
    Ref<GameItemSprite> sprite = add(make<GameItemSprite>());
    const auto tap = [&](Point point) {
        pointer->press(point);
        pointer->release(point);
    };
    tap(INSIDE);
    EXPECT_FALSE(itemTooltip()) << "without an item";
    const XMLDocument row("<item id='1'/>");
    sprite->setItemTooltip(make<ItemRef>(ItemRef::ITEM_TYPE_MATERIAL, 1, row.root()));
    tap(INSIDE);
    EXPECT_TRUE(itemTooltip());
    Ref<Button> button = make<Button>();
    Ref<Shape> shape = make<Shape>();
    shape->fillRectangle({200, 200, 40, 40}, 0);
    button->drawing(Button::UP).addChild(shape);
    // A press counts as elsewhere only if it misses the tooltip layer too; the button is put there
    // to stand for the controls of a tooltip.
    Main::CONTAINER().addToLayer(button, GameContainer::LAYER_TOOLTIP);
    tap({220, 220});
    EXPECT_TRUE(itemTooltip()) << "the tooltip's own button";
    tap(OUTSIDE);
    EXPECT_FALSE(itemTooltip());
    tap(INSIDE);
    // The tooltip is closed by the removal itself, without another press or any time passing.
    sprite->remove();
    EXPECT_FALSE(itemTooltip()) << "the item has gone";
}

}  // namespace
