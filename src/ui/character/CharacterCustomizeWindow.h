// Where players choose their name and their looks. Only a choice that the server accepts closes it; then it sends
// Event::SELECT.
#pragma once

#include "model/character/CharacterLook.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class Character;
class CharacterDisplay;

class CharacterCustomizeWindow : public GameSpriteWindow {
public:
    CharacterCustomizeWindow();
    ~CharacterCustomizeWindow() override;

private:
    struct Range {
        int first, last;
    };

    void created() override;
    Range rangeOf(int CharacterLook::*value) const;
    // To the next one, and from one end to the other.
    template <int CharacterLook::*VALUE, int STEP>
    void turn();
    void onMale();
    void onFemale();
    void randomize();
    bool isMale() const { return _look.gender == CharacterLook::GENDER_MALE; }
    void updateDisplay();
    void doCustomize();
    void send();

    TextField& characterNameTxt = part<TextField>("characterNameTxt");
    Sprite& genderMaleBtn = part<Sprite>("genderMaleBtn");
    Sprite& genderFemaleBtn = part<Sprite>("genderFemaleBtn");
    TextField& hairIDTxt = part<TextField>("hairIDTxt");
    Shape& hairColorIDSprite = part<Shape>("hairColorIDSprite");
    Shape& skinColorIDSprite = part<Shape>("skinColorIDSprite");
    DisplayObject& placeholderCharacter = part<DisplayObject>("placeholderCharacter");

    const Ref<Character> _character;
    const Ref<Form> _form;
    CharacterLook _look;
    Ref<CharacterDisplay> _display;
};
