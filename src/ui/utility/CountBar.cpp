/*
 * The constructor and later updates both go through setCount, which chooses the form by the total:
 * 1 or less, even 0, gives the wave label.
 */
#include "ui/utility/CountBar.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/display/TextFields.h"

CountBar::CountBar(int current, int total) : GameSprite("utility/CountBar") {
    setCount(current, total);
}

void CountBar::setCount(int current, int total) {
    const std::string count = Util::numberFormat(current);
    countTxt.setText(total > 1 ? count + " / " + Util::numberFormat(total) : lang::UI_WAVE() + " " + count);
    Util::resizeText(countTxt);
}
