/*
 * Computes colour matrices and applies them to display objects through two separate slots. Tints
 * and brightness go through setColor(), greyscale and the locked look through setFilter(), so
 * resetting one slot leaves the other as it was. Disabling, enabling and drawing tabs build on the
 * tint, together with transparency and mouse input.
 */
#include "ui/display/DisplayColor.h"

#include <algorithm>

#include "model/utility/Numbers.h"
#include "runtime/display/Button.h"

namespace Util {

namespace {

constexpr double DISABLED_ALPHA = 0.3, DISABLED_COLOR = 0.25;
constexpr double TAB_ALPHA = 0.75, TAB_COLOR = 0.5;

void setMouse(DisplayObject* object, bool enabled) {
    object->setMouseEnabled(enabled);
    // A button's children are left alone; for other containers they follow the container, as they
    // could otherwise still take presses.
    if (Sprite* container = dynamic_cast<Sprite*>(object); container && !dynamic_cast<Button*>(container))
        container->setMouseChildren(enabled);
}

}  // namespace

// Each channel is scaled by 1 - mult and then gets mult times the colour added. With mult 0.5 and
// white, a value of 100 becomes 50 + 128 = 178. With mult 0 the matrix changes nothing, which is
// how a tint is removed.
void adjustColor(DisplayObject* object, double mult, Color color) {
    if (!object)
        return;
    float rest = float(1 - mult);
    ColorMatrix matrix = ColorMatrix::scaled(rest, rest, rest);
    int channels[] = {redOf(color), greenOf(color), blueOf(color)};
    for (int i = 0; i < 3; ++i)
        matrix.rows[i][3] = float(roundHalfUp(mult * channels[i]));
    object->setColor(matrix);
}

void adjustBrightness(DisplayObject* object, double mult) {
    if (!object)
        return;
    // Light comes from the two other channels, so that it can be taken back without touching the object's own shade.
    const float light = float(std::max(mult, 0.0) / 2), shadow = float(255 * std::min(mult, 0.0));
    const ColorMatrix shade = object->color();
    // Only the diagonal is carried over. The offsets in the last column are overwritten, including
    // those that adjustColor() has set.
    object->setColor({{{{shade.rows[0][0], light, light, shadow},
                        {light, shade.rows[1][1], light, shadow},
                        {light, light, shade.rows[2][2], shadow}}}});
}

void greyscale(DisplayObject* object) {
    if (object)
        object->setFilter(getGreyscaleColorMatrix());
}

// Grey comes first and the plum shade after it: a grey of 100 becomes 95, 85 and 125. Unlocking
// sets a neutral filter, which also takes back greyscale().
void showLocked(DisplayObject* object, bool locked) {
    if (object)
        object->setFilter(locked ? ColorMatrix::scaled(0.95f, 0.85f, 1.25f) * getGreyscaleColorMatrix()
                                 : ColorMatrix());
}

// The three rows are equal, so all channels get the same value, and the weights add up to 1, so
// white stays white. Pure green of 255 becomes 153.
ColorMatrix getGreyscaleColorMatrix() {
    ColorMatrix grey;
    for (auto& row : grey.rows)
        row = {0.3f, 0.6f, 0.1f, 0};
    return grey;
}

ColorMatrix getColorMatrixFilter(Color color, double multiplier) {
    auto weight = [&](int channel) { return float(channel / 255.0 * multiplier); };
    return ColorMatrix::scaled(weight(redOf(color)), weight(greenOf(color)), weight(blueOf(color)));
}

// Expects progress from 0 to 1; outside that range a channel could leave its 8 bits and spill into
// its neighbour. Halfway from black to white, 127.5 is cut to 127, which gives 0x7F7F7F. Bits
// above the three channels are dropped.
Color interpolateColor(Color from, Color to, double progress) {
    Color color = 0;
    for (int shift : {0, 8, 16}) {
        double channel = (from >> shift & 255) * (1 - progress) + (to >> shift & 255) * progress;
        color |= Color(channel) << shift;
    }
    return color;
}

// Both bounds are inclusive and the upper one is tested first, so a value equal to both counts as
// high.
Color getCurrentColor(int highest, int current, int lowest) {
    return current >= highest ? COLOR_HIGH : current <= lowest ? COLOR_LOW : COLOR_MEDIUM;
}

void disableObject(DisplayObject* object, bool colorize, bool changeMouse) {
    if (!object)
        return;
    object->setAlpha(DISABLED_ALPHA);
    if (changeMouse)
        setMouse(object, false);
    if (colorize)
        adjustColor(object, DISABLED_COLOR);
}

// Restores fixed values, not the earlier ones: full opacity and no tint, whatever the object had
// before disableObject().
void enableObject(DisplayObject* object, bool colorize, bool changeMouse) {
    if (!object)
        return;
    object->setAlpha(1);
    if (changeMouse)
        setMouse(object, true);
    if (colorize)
        adjustColor(object, 0);
}

// The tab must not be null, unlike the objects passed to the other functions here.
void setTab(DisplayObject* tab, bool enabled) {
    if (Button* button = dynamic_cast<Button*>(tab)) {
        button->setChosen(enabled);  // and is drawn for it
    } else {
        adjustColor(tab, enabled ? 0 : TAB_COLOR);
        tab->setAlpha(enabled ? 1 : TAB_ALPHA);
    }
    tab->setMouseEnabled(!enabled);
}

}  // namespace Util
