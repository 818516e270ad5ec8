#include "ui/character/CharacterCustomizeWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/filter/Filter.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Random.h"
#include "model/variable/VariableBook.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"

namespace {

constexpr double SCALE = 4;

void paint(Shape& sample, Color color) {
    const Rectangle area = sample.bounds();
    sample.clear();
    sample.fillRectangle(area, color);
}

// The name and looks as the server has stored them.
void applyLook(const Message& answer) {
    Character& character = me();
    character.setName(answer.get(wire::CHARACTER_NAME));
    character.setGender(answer.get(wire::CHARACTER_GENDER));
    character.setHairID(answer.get(wire::CHARACTER_HAIR));
    character.setHairColorID(answer.get(wire::CHARACTER_HAIR_COLOR));
    character.setSkinColorID(answer.get(wire::CHARACTER_SKIN_COLOR));
    if (answer.has(wire::ITEM_ID))
        character.removeItems({ItemData(answer)});
}

}  // namespace

CharacterCustomizeWindow::CharacterCustomizeWindow()
    : GameSpriteWindow("character/CharacterCustomizeWindow"),
      _form(make<Form>(std::vector{&characterNameTxt}, this, [this] { doCustomize(); })) {
    const std::string& name = me().name();
    characterNameTxt.setMaxChars(VariableBook::characterNameLength());
    characterNameTxt.setText(name.empty() ? AppInfo::getPossibleCharacterName() : name);
    characterNameTxt.addEventListener(MouseEvent::DOWN, &characterNameTxt, &TextField::selectAll);
    showText("saveBtn", name.empty() ? lang::UI_CREATE() : lang::UI_SAVE());
    onPress(genderMaleBtn, [this] { setGender(CharacterLook::GENDER_MALE); });
    onPress(genderFemaleBtn, [this] { setGender(CharacterLook::GENDER_FEMALE); });
    genderMaleBtn.setHandCursor(true);
    genderFemaleBtn.setHandCursor(true);
    addArrows("hairID", &CharacterLook::hairID);
    addArrows("hairColorID", &CharacterLook::hairColorID);
    addArrows("skinColorID", &CharacterLook::skinColorID);
    onPress("randomBtn", [this] { randomize(); });
    onPress("saveBtn", [this] { doCustomize(); });
    showPart("closeBtn", false);
    randomize();
}

void CharacterCustomizeWindow::addArrows(const std::string& name, int CharacterLook::*field) {
    onPress(name + "LeftBtn", [=, this] { turn(field, -1); });
    onPress(name + "RightBtn", [=, this] { turn(field, 1); });
}

CharacterCustomizeWindow::Range CharacterCustomizeWindow::rangeOf(int CharacterLook::*value) const {
    if (value == &CharacterLook::hairID)
        return {1, CharacterLook::HAIR_STYLES};
    if (value == &CharacterLook::hairColorID)
        return {0, CharacterLook::HAIR_COLORS - 1};
    return {0, (me().admin() ? CharacterLook::SKIN_COLORS_SPECIAL : CharacterLook::SKIN_COLORS) - 1};
}

void CharacterCustomizeWindow::turn(int CharacterLook::*field, int step) {
    const auto [first, last] = rangeOf(field);
    int& value = _look.*field;
    value += step;
    if (value < first || value > last)
        value = step < 0 ? last : first;
    updateDisplay();
}

void CharacterCustomizeWindow::setGender(const char* gender) {
    _look.gender = gender;
    updateDisplay();
}

void CharacterCustomizeWindow::randomize() {
    _look.gender = Util::randomBoolean() ? CharacterLook::GENDER_MALE : CharacterLook::GENDER_FEMALE;
    for (int CharacterLook::*value :
         {&CharacterLook::hairID, &CharacterLook::hairColorID, &CharacterLook::skinColorID}) {
        const auto [first, last] = rangeOf(value);
        _look.*value = Util::randomInt(first, last);
    }
    updateDisplay();
}

void CharacterCustomizeWindow::updateDisplay() {
    place("placeholderCharacter", make<CharacterDisplay>(_look, SCALE));
    genderMaleBtn.part<Clip>("radio").gotoAndStop(isMale() ? "on" : "off");
    genderFemaleBtn.part<Clip>("radio").gotoAndStop(isMale() ? "off" : "on");
    hairIDTxt.setText(std::to_string(_look.hairID));
    paint(hairColorIDSprite, CharacterLook::getHairColor(_look.hairColorID));
    paint(skinColorIDSprite, CharacterLook::getSkinColor(_look.skinColorID));
}

void CharacterCustomizeWindow::doCustomize() {
    const std::string name = characterNameTxt.text();
    if (name.empty())
        return showError(lang::ERROR_BLANK_NAME());
    if (!Filter::allow(name))
        return showError(lang::ERROR_INVALID_NAME());
    _form->leave();
    const std::string question = me().name().empty() ? lang::UI_CUSTOMIZE_NAME_CONFIRM({Util::parseName(name)}, true)
                                                     : lang::UI_CUSTOMIZE_APPEARANCE_CONFIRM();
    confirm(this, question, [this] { send(); });
}

void CharacterCustomizeWindow::send() {
    ask(*this,
        CharacterDALC::doCustomize(characterNameTxt.text(), isMale(), _look.hairID, _look.hairColorID,
                                   _look.skinColorID),
        {.loading = lang::UI_SAVING(),
         .apply = applyLook,
         .show =
             [this](const Message&) {
                 dispatchEvent(Event::SELECT);
                 scrollOut();
             },
         .failed = [this](int errorCode) { onRefused(errorCode); }});
}

void CharacterCustomizeWindow::onRefused(int errorCode) {
    showErrorCode(errorCode);
    postponeCharacterCheck();
    showPart("closeBtn", true);
    listenForClose();
}
