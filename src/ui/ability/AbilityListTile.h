// One row of a list of abilities: icon, cost and text. Its owner listens for MouseEvent::CLICK on a clickable one.
#pragma once

#include "model/ability/AbilityRef.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteContainer.h"

class AbilityListTile : public GameSpriteContainer {
public:
    // From one row to the next. A row is 328 by 68; without its text it is the icon alone, 56 by 56 at (6, 4).
    static constexpr double PITCH = 69;

    AbilityListTile(const Ref<AbilityRef>& abilityRef, int power, double bonus, bool clickable = true,
                    bool showDesc = true);

    const Ref<AbilityRef> abilityRef;

    // Fills the text and asks for the icon, at the first call only.
    void loadAssets() override;
    // Stretches the card and its text.
    void setWidth(double width) override;

private:
    void onIconLoaded();

    const int _power;
    const double _bonus;
    bool _loaded = false;

    DisplayObject& bg = part<DisplayObject>("bg");
    TextField& descTxt = part<TextField>("descTxt");
    Clip& loadingIcon = part<Clip>("loadingIcon");
};
