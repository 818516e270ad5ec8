/*
 * Turns a highest difficulty and a step into a descending list of multiples, and converts between
 * list index and difficulty by arithmetic alone. That works only while the rows are evenly spaced
 * and start at `_top`.
 */
#include "ui/event/DifficultyDropdown.h"

#include "model/event/TieredEventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"

namespace {

// The server's number may be anything. Beyond this many, the lowest difficulties are left out.
constexpr std::size_t MAX_DIFFICULTIES = 5000;

// Rounds down to a multiple of the step: 47 with step 5 gives 45, and 3 with step 5 gives 0, which
// means an empty list. A step of 0 or less also gives 0, which avoids a division by zero.
int topDifficulty(const DifficultyDropdown::Options& options) {
    return options.highest > 0 && options.step > 0 ? options.highest - options.highest % options.step : 0;
}

DropdownObject difficultyOption(int difficulty, const Ref<EventTierRef>& tier) {
    DropdownObject option{Util::numberFormat(difficulty)};
    if (tier && tier->rarityRef)
        option.label = tier->rarityRef->convertString(option.label);
    // Only the row that equals the tier's own difficulty names the tier; the others just take its
    // colour.
    if (tier && tier->difficulty == difficulty)
        option.desc = lang::UI_TIER_COUNT({tier->name()});
    return option;
}

std::vector<DropdownObject> difficultyOptions(const DifficultyDropdown::Options& options) {
    std::vector<DropdownObject> list;
    for (int value = topDifficulty(options); value > 0 && list.size() < MAX_DIFFICULTIES; value -= options.step)
        list.push_back(difficultyOption(value, options.tierOf ? options.tierOf(value) : nullptr));
    return list;
}

}  // namespace

DifficultyDropdown::DifficultyDropdown(const Options& options)
    : Dropdown(options.title, difficultyOptions(options)),
      _top(topDifficulty(options)),
      _step(options.step) {
    // With a top of 45 and a step of 5, 30 selects row (45 - 30) / 5 = 3. The range check comes
    // first: it can pass only if `_top` is above 0, and then the step is too, so % is valid.
    if (options.preselected > 0 && options.preselected <= _top && options.preselected % _step == 0)
        setSelectedIndex((_top - options.preselected) / _step);
    // The setting is copied into the handler, which outlives `options`.
    on(Event::CHANGE, this, [this, setting = options.setting] { setting.write(difficulty()); });
    Util::setObjectEnabled(this, _top > 0);
}

bool DifficultyDropdown::checkChosen() const {
    if (difficulty() == 0)
        showError(lang::ERROR_BLANK_EVENT_DIFFICULTY());
    return difficulty() > 0;
}
