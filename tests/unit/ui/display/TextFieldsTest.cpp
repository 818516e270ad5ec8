/*
 * Checks the Util helpers that fit text and panels into prepared layouts: shrinking fonts,
 * labelling buttons, outlining fields, growing a background with its text and putting a panel
 * where a placeholder stood. fieldOf and shapeOf build the parts by hand, so the tests need
 * neither a stage nor loaded assets. Several cases call a helper twice on the same objects, since
 * a second call must start from the original state or change nothing.
 */
#include "ui/display/TextFields.h"

#include <gtest/gtest.h>

#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "ui/display/DisplayPlace.h"

namespace {

Ref<TextField> fieldOf(double width, double height, const std::string& text = {}) {
    Ref<TextField> field = make<TextField>();
    field->setWidth(width);
    field->setHeight(height);
    field->setText(text);
    return field;
}

Ref<Shape> shapeOf(const Rectangle& area) {
    Ref<Shape> shape = make<Shape>();
    shape->fillRectangle(area, 0);
    return shape;
}

TEST(TextFields, ShrinkOnlyWhileTheyMust) {
    Ref<TextField> field = fieldOf(120, 24);
    field->setFontSize(20);
    field->setHtmlText("<font size='30'>a text that is much too long</font>");
    Util::resizeText(*field);
    EXPECT_LT(field->format().size, 20);
    field->setText("short");
    Util::resizeText(*field);
    // The size to return to is the 20 set on the field, neither the 30 from the markup nor the
    // shrunken size of the previous call.
    EXPECT_EQ(field->format().size, 20) << "back to where it came from";

    field->setMultiline(true);
    field->setText("one two three four five six seven eight nine ten eleven");
    Util::resizeText(*field, 3);
    EXPECT_LE(field->lineCount(), 3);
    EXPECT_LT(field->format().size, 20);
    // Hardly a letter fits into a width of 5, so the shrinking has to stop at a lower bound
    // instead of waiting for a fit.
    field->setWidth(5);
    Util::resizeText(*field);
    EXPECT_GE(field->format().size, 1) << "there is an end to it";
}

TEST(TextFields, LabelButtonsInEveryState) {
    Ref<Button> button = make<Button>();
    for (Button::State state : {Button::UP, Button::DOWN}) {
        button->drawing(state).addChild(shapeOf({0, 0, 60, 30}));
        button->drawing(state).addChild(fieldOf(60, 30));
    }
    Util::setButtonText(*button, "sell é all");
    for (Button::State state : {Button::UP, Button::DOWN}) {
        // Child 0 is the shape and child 1 the field, in the order in which they were added above.
        const TextField* field = dynamic_cast<TextField*>(button->drawing(state).childAt(1));
        EXPECT_EQ(field->text(), "SELL É ALL");
        // The label must leave 10 of the button's width of 60 free, so the text may be at most 50
        // wide.
        EXPECT_LE(field->textWidth() + 10, 60);
        EXPECT_TRUE(field->outlined());
    }
}

TEST(TextFields, RiseOnceAboveWhatTheyDescribe) {
    Ref<Sprite> window = make<Sprite>();
    Ref<TextField> price = fieldOf(60, 20), count = fieldOf(60, 20), input = fieldOf(60, 20);
    input->setType(TextField::INPUT);
    Ref<Shape> line = shapeOf({0, 0, 60, 2}), icon = shapeOf({0, 0, 9, 9}), later = shapeOf({0, 0, 9, 9});
    // The list needs its type spelled out because it mixes pointers to fields and to shapes.
    for (DisplayObject* child :
         std::initializer_list<DisplayObject*>{price.get(), line.get(), count.get(), input.get(), icon.get()})
        window->addChild(child);
    // Outlined beforehand, price is passed over by the calls below and keeps its place at the
    // bottom.
    Util::generateTextStroke(*price, true);
    Util::generateTextStrokes(*window);
    window->addChild(later);
    Util::generateTextStrokes(*window);
    // The first pass lifts count above icon and leaves the input field where it is. later is then
    // added on top, and the second pass must not lift count over it, as it has its outline
    // already.
    const std::vector<Ref<DisplayObject>> expected{price, line, input, icon, count, later};
    EXPECT_EQ(window->children(), expected);
    EXPECT_FALSE(input->outlined());
}

TEST(TextFields, TakeTheirBackgroundAlong) {
    Ref<TextField> field = fieldOf(100, 20, "one line");
    // The rectangle is drawn around its own origin, which is why the background's y ends up at
    // half the field's height.
    Ref<Shape> background = shapeOf({-50, -10, 100, 20});
    EXPECT_EQ(Util::formatTextBG(*field, *background), 0);
    field->setMultiline(true);
    field->setText("one\ntwo\nthree");
    // The result is the growth over the original height of 20, with the text height cut to a whole
    // number and 10 added as a margin.
    EXPECT_EQ(Util::formatTextBG(*field, *background), int(field->textHeight()) + 10 - 20);
    EXPECT_EQ(background->height(), field->textHeight() + 10);
    EXPECT_EQ(background->y(), field->height() / 2);
}

TEST(Places, ArePassedOn) {
    for (const bool remove : {true, false}) {
        Ref<Sprite> window = make<Sprite>(), panel = make<Sprite>();
        Ref<Shape> below = shapeOf({0, 0, 1, 1}), place = shapeOf({0, 0, 40, 30}), above = shapeOf({0, 0, 1, 1});
        panel->addChild(shapeOf({0, 0, 10, 10}));
        place->setPosition(10.5, -3.5);
        for (const Ref<Shape>& child : {below, place, above})
            window->addChild(child);
        Util::usePlaceHolder(*place, *panel, true, remove);
        // Halves are rounded upwards, 10.5 to 11 and -3.5 to -3, and the panel's content of 10 by
        // 10 is stretched to the 40 by 30 of the place.
        EXPECT_EQ(panel->boundsIn(*window), (Rectangle{11, -3, 40, 30}));
        EXPECT_EQ(window->childIndex(panel.get()), 1);
        EXPECT_EQ(window->childCount(), remove ? 3 : 4);
        // Either the place has left the window or it is still there but hidden.
        EXPECT_EQ(place->parent() != nullptr && place->visible(), false);
    }
}

}  // namespace
