// Where players choose their name and their looks. A choice that the server accepts closes it; then it sends
// Event::SELECT. After a refusal players can close it; those who must choose are asked again in the next room.
#pragma once

#include "model/character/CharacterLook.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class CharacterCustomizeWindow : public GameSpriteWindow {
public:
    CharacterCustomizeWindow();

private:
    struct Range {
        int first, last;
    };

    Range rangeOf(int CharacterLook::*value) const;
    void addArrows(const std::string& name, int CharacterLook::*field);
    // Steps to the next or the previous value, and wraps around at the ends.
    void turn(int CharacterLook::*field, int step);
    void setGender(const char* gender);
    void randomize();
    bool isMale() const { return _look.gender == CharacterLook::GENDER_MALE; }
    void updateDisplay();
    void doCustomize();
    void send();
    void onRefused(int errorCode);

    TextField& characterNameTxt = part<TextField>("characterNameTxt");
    Sprite& genderMaleBtn = part<Sprite>("genderMaleBtn");
    Sprite& genderFemaleBtn = part<Sprite>("genderFemaleBtn");
    TextField& hairIDTxt = part<TextField>("hairIDTxt");
    Shape& hairColorIDSprite = part<Shape>("hairColorIDSprite");
    Shape& skinColorIDSprite = part<Shape>("skinColorIDSprite");

    const Ref<Form> _form;
    CharacterLook _look;
};
