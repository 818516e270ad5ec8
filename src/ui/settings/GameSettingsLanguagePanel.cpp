/*
 * Makes separate check boxes behave as a single choice. A press goes to choose(), which moves the
 * tick and then asks. Yes saves the language and reconnects, while no puts the tick back on the
 * current language.
 */
#include "ui/settings/GameSettingsLanguagePanel.h"

#include "extensions/ServerExtension.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/CheckBox.h"

GameSettingsLanguagePanel::GameSettingsLanguagePanel() {
    for (const Ref<LanguageRef>& language : LanguageBook::rows()) {
        CheckBox& box = addCheckBox(language->name(), false);
        box.on(Event::CHANGE, this, [this, language] { choose(language); });
        if (LanguageBook::size() <= 1)
            box.disable();
        _boxes.emplace_back(language, &box);
    }
    updateCheckboxes(LanguageBook::getCurrentLanguageRef());
}

void GameSettingsLanguagePanel::choose(const Ref<LanguageRef>& language) {
    // This runs before the early return because pressing the current language's box would
    // otherwise leave it unticked.
    updateCheckboxes(language);
    if (language == LanguageBook::getCurrentLanguageRef())
        return;
    confirm(
        this, lang::UI_LANGUAGE_CHANGE_CONFIRM({language->name()}),
        [language] {
            // Saved before the disconnect, so that the new login already finds the chosen
            // language.
            saveState().setLanguage(language->lang);
            ServerExtension::disconnect({.relog = true});
        },
        [this] { updateCheckboxes(LanguageBook::getCurrentLanguageRef()); });
}

void GameSettingsLanguagePanel::updateCheckboxes(const Ref<LanguageRef>& selected) {
    for (const auto& [language, box] : _boxes)
        box->setChecked(language == selected, false);
}
