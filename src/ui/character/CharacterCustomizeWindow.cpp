#include "ui/character/CharacterCustomizeWindow.h"

#include "Main.h"
#include "dalcs/CharacterDALC.h"
#include "hub/Project.h"
#include "model/character/Character.h"
#include "model/filter/Filter.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Random.h"
#include "model/variable/VariableBook.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/TextFields.h"

namespace {

constexpr double SCALE = 4;

void paint(Shape& sample, Color color) {
    const Rectangle area = sample.bounds();
    sample.clear();
    sample.fillRectangle(area, color);
}

// What the server has made of the choice.
void apply(Character& character, const Message& answer) {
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
      _character(Main::PROJECT()->character()),
      _form(make<Form>(std::vector{&characterNameTxt}, this, [this] { doCustomize(); })) {
    const std::string& name = _character->name();
    characterNameTxt.setMaxChars(VariableBook::characterNameLength());
    characterNameTxt.setText(name.empty() ? AppInfo::getPossibleCharacterName() : name);
    Util::setButtonText(part<Button>("saveBtn"),
                        Language::getString(name.empty() ? LanguageLink::UI_CREATE : LanguageLink::UI_SAVE));
}

CharacterCustomizeWindow::~CharacterCustomizeWindow() = default;

void CharacterCustomizeWindow::created() {
    GameSpriteWindow::created();
    using Window = CharacterCustomizeWindow;
    onPress(genderMaleBtn, &Window::onMale);
    onPress(genderFemaleBtn, &Window::onFemale);
    onPress("hairIDLeftBtn", &Window::turn<&CharacterLook::hairID, -1>);
    onPress("hairIDRightBtn", &Window::turn<&CharacterLook::hairID, 1>);
    onPress("hairColorIDLeftBtn", &Window::turn<&CharacterLook::hairColorID, -1>);
    onPress("hairColorIDRightBtn", &Window::turn<&CharacterLook::hairColorID, 1>);
    onPress("skinColorIDLeftBtn", &Window::turn<&CharacterLook::skinColorID, -1>);
    onPress("skinColorIDRightBtn", &Window::turn<&CharacterLook::skinColorID, 1>);
    onPress("randomBtn", &Window::randomize);
    onPress("saveBtn", &Window::doCustomize);
    genderMaleBtn.setHandCursor(true);
    genderFemaleBtn.setHandCursor(true);
    characterNameTxt.addEventListener(MouseEvent::DOWN, &characterNameTxt, &TextField::selectAll);
    randomize();
}

CharacterCustomizeWindow::Range CharacterCustomizeWindow::rangeOf(int CharacterLook::*value) const {
    if (value == &CharacterLook::hairID)
        return {1, CharacterLook::HAIR_STYLES};
    if (value == &CharacterLook::hairColorID)
        return {0, CharacterLook::HAIR_COLORS - 1};
    return {0, (_character->admin() ? CharacterLook::SKIN_COLORS_SPECIAL : CharacterLook::SKIN_COLORS) - 1};
}

template <int CharacterLook::*VALUE, int STEP>
void CharacterCustomizeWindow::turn() {
    const auto [first, last] = rangeOf(VALUE);
    int& value = _look.*VALUE;
    value += STEP;
    if (value < first || value > last)
        value = STEP < 0 ? last : first;
    updateDisplay();
}

void CharacterCustomizeWindow::onMale() {
    _look.gender = CharacterLook::GENDER_MALE;
    updateDisplay();
}

void CharacterCustomizeWindow::onFemale() {
    _look.gender = CharacterLook::GENDER_FEMALE;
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
    Util::removeObject(_display.get());
    _display = make<CharacterDisplay>(_look, SCALE);
    Util::usePlaceHolder(placeholderCharacter, *_display, false, false);
    genderMaleBtn.part<Clip>("radio").gotoAndStop(isMale() ? "on" : "off");
    genderFemaleBtn.part<Clip>("radio").gotoAndStop(isMale() ? "off" : "on");
    hairIDTxt.setText(std::to_string(_look.hairID));
    paint(hairColorIDSprite, CharacterLook::getHairColor(_look.hairColorID));
    paint(skinColorIDSprite, CharacterLook::getSkinColor(_look.skinColorID));
}

void CharacterCustomizeWindow::doCustomize() {
    const std::string name = characterNameTxt.text();
    if (name.empty())
        return DialogManager::showError(Language::getString(LanguageLink::ERROR_BLANK_NAME));
    if (!Filter::allow(name))
        return DialogManager::showError(Language::getString(LanguageLink::ERROR_INVALID_NAME));
    _form->leave();
    const std::string question =
        _character->name().empty()
            ? Language::getString(LanguageLink::UI_CUSTOMIZE_NAME_CONFIRM, {Util::parseName(name)}, true)
            : Language::getString(LanguageLink::UI_CUSTOMIZE_APPEARANCE_CONFIRM);
    const auto dialog =
        make<DialogWindow>(DialogWindow::TYPE_YES_NO, Language::getString(LanguageLink::UI_CONFIRM), question);
    dialog->answered(DialogEvent::DIALOG_YES, this, [this] { send(); });
    DialogManager::showDialog(dialog);
}

void CharacterCustomizeWindow::send() {
    ask(CharacterDALC::doCustomize(characterNameTxt.text(), isMale(), _look.hairID, _look.hairColorID,
                                   _look.skinColorID),
        {.asker = this,
         .loading = Language::getString(LanguageLink::UI_SAVING),
         .apply = [character = _character](const Message& answer) { apply(*character, answer); },
         .show =
             [this](const Message&) {
                 dispatchEvent(Event::SELECT);
                 scrollOut();
             }});
}
