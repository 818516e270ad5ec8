// A check box for each language. Choosing another one reconnects, since all texts come from the server.
#pragma once

#include "model/language/LanguageBook.h"
#include "ui/settings/GameSettingsPanel.h"

class GameSettingsLanguagePanel : public GameSettingsPanel {
public:
    GameSettingsLanguagePanel();

private:
    void choose(const Ref<LanguageRef>& language);
    // Ticks that language's box and no other; none for null.
    void updateCheckboxes(const Ref<LanguageRef>& selected);

    std::vector<std::pair<Ref<LanguageRef>, CheckBox*>> _boxes;
};
